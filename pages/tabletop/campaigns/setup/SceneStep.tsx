import { useBusy } from "../../../foundation/answers/useBusy";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import { WayButton } from "../../table/WayButton";
import styles from "./SceneStep.module.css";
import step from "./step.module.css";

interface Props {
  /** Ends once the scene is there. */
  onScene: (how: "upload" | "build") => Promise<void>;
  /** Building leads away from here. */
  leave: (go: () => void) => void;
}

export function SceneStep({ onScene, leave }: Props) {
  const scenes = useCf(({ t }) => t.scenes);
  const count = `${scenes.length} ${scenes.length === 1 ? "scene" : "scenes"}`;
  const [isUploading, upload] = useBusy();
  const [isBuilding, build] = useBusy();
  return (
    <div className={step.step}>
      <p>
        The first map players see. You can add more scenes any time from the table’s “Maps and
        scenes”.
      </p>
      <div className={styles.ways}>
        <WayButton
          icon={<CfIcon name="image" size={20} />}
          title="Upload a map picture"
          text="PNG, JPG or WebP. Line the grid up on the table afterwards."
          busy={isUploading}
          onPress={() => void upload(() => onScene("upload"))}
        />
        <WayButton
          icon={<CfIcon name="draw" size={20} />}
          title="Build one"
          text="Floors, walls, doors and lights with the map builder."
          busy={isBuilding}
          onPress={() => leave(() => void build(() => onScene("build")))}
        />
      </div>
      {scenes.length > 0 && (
        <p role="status">
          <strong>{`✓ ${count} ready:`}</strong>{" "}
          <EmojiText text={scenes.map(({ name }) => name).join(", ")} />
        </p>
      )}
    </div>
  );
}
