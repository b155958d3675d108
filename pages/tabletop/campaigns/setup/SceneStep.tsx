import { useBusy } from "../../../foundation/answers/useBusy";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useFocusBack } from "../../../foundation/useFocusBack";
import { useCf } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import styles from "./SceneStep.module.css";
import step from "./step.module.css";

type Way = "upload" | "build";

interface Props {
  /** Ends once the scene is there. */
  onScene: (way: Way) => Promise<void>;
  /** Building leads away from here. */
  leave: (go: () => void) => void;
}

export function SceneStep({ onScene, leave }: Props) {
  const scenes = useCf(({ t }) => t.scenes);
  const count = `${scenes.length} ${scenes.length === 1 ? "scene" : "scenes"}`;
  return (
    <div className={step.step}>
      <p>
        The first map players see. You can add more scenes any time from the table’s “Maps and
        scenes”.
      </p>
      <div className={styles.ways}>
        <WayButton
          icon="image"
          title="Upload a map picture"
          text="PNG, JPG or WebP. Line the grid up on the table afterwards."
          start={(run) => run(() => onScene("upload"))}
        />
        <WayButton
          icon="draw"
          title="Build one"
          text="Floors, walls, doors and lights with the map builder."
          start={(run) => leave(() => run(() => onScene("build")))}
        />
      </div>
      {scenes.length > 0 && (
        <p role="status">
          <EmojiText text={`✓ ${count} ready: ${scenes.map(({ name }) => name).join(", ")}`} />
        </p>
      )}
    </div>
  );
}

interface WayProps {
  icon: "image" | "draw";
  title: string;
  text: string;
  start: (run: (work: () => Promise<void>) => void) => void;
}

function WayButton({ icon, title, text, start }: WayProps) {
  const [busy, run] = useBusy();
  const ref = useFocusBack(busy);
  return (
    <button
      ref={ref}
      type="button"
      disabled={busy}
      aria-busy={busy}
      className={styles.way}
      onClick={() => start((work) => void run(work))}
    >
      <span className={styles.icon}>
        <CfIcon name={icon} size={24} />
      </span>
      <strong>{title}</strong>
      <span>{text}</span>
    </button>
  );
}
