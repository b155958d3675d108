import type { User } from "../../../bridge/records/User";
import { IconButton } from "../../foundation/controls/IconButton";
import { Segmented } from "../../foundation/controls/Segmented";
import { setCallPrefs } from "../../foundation/devices/callPrefs";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import {
  ExitFullscreenIcon,
  ExpandIcon,
  FullFrameIcon,
  FullscreenIcon,
  GridIcon,
  ShrinkIcon,
  SideBySideIcon,
} from "../../foundation/icons/layouts";
import { useCalls } from "../basics/store";
import { CallTimer } from "../tiles/CallTimer";
import { useTileLabel } from "../tiles/tileState";
import { isDuo } from "./arrange";
import styles from "./TitleRow.module.css";
import { titleOf } from "./title";
import { type PanelView, usePanelSize } from "./usePanelView";

function Title() {
  const current = useCalls((calls) => calls.current);
  if (!current) return null;
  const { text, joined, since } = titleOf(current);
  return (
    <p className={styles.title}>
      <i />
      <strong aria-live="polite">
        <EmojiText text={text} />
      </strong>
      {joined && (
        <span aria-live="polite" className={styles.joined}>
          · {joined}
        </span>
      )}
      {since && (
        <span>
          · <CallTimer since={since} />
        </span>
      )}
    </p>
  );
}

const DUO_LAYOUTS = [
  { value: "side", name: "Side by side", label: <SideBySideIcon size={18} /> },
  { value: "frame", name: "Full frame", label: <FullFrameIcon size={18} /> },
] as const;

function SizeButtons({ onFull }: { onFull: () => void }) {
  const large = usePanelSize(({ size }) => size === "large");
  return (
    <>
      <IconButton
        label={large ? "Make the call smaller" : "Make the call bigger"}
        title={large ? "Smaller" : "Bigger"}
        onClick={() => usePanelSize.setState({ size: large ? "normal" : "large" })}
      >
        {large ? <ShrinkIcon size={18} /> : <ExpandIcon size={18} />}
      </IconButton>
      <IconButton label="Full screen" onClick={onFull}>
        <FullscreenIcon size={18} />
      </IconButton>
    </>
  );
}

function UnpinButton({ person, onClick }: { person: User; onClick: () => void }) {
  const label = useTileLabel(person);
  return (
    <button type="button" className={styles.pinned} onClick={onClick}>
      <GridIcon size={16} />
      <span>
        <EmojiText text={`${label} pinned · Back to grid`} />
      </span>
    </button>
  );
}

export function TitleRow({ view: panel }: { view: PanelView }) {
  const { people, ids, layout, main, view, target } = panel;
  const pinned = layout === "pinned" && people.find(({ id }) => id === main);
  return (
    <header className={styles.row}>
      <Title />
      {isDuo(ids) && !target && (
        <Segmented
          label="Call layout"
          options={DUO_LAYOUTS}
          value={layout === "frame" ? "frame" : "side"}
          onChange={(duoLayout) => setCallPrefs({ duoLayout })}
        />
      )}
      {pinned && <UnpinButton person={pinned} onClick={() => panel.pin(null)} />}
      {view === "full" ? (
        <IconButton label="Exit full screen (Esc)" onClick={panel.leaveFull}>
          <ExitFullscreenIcon size={18} />
        </IconButton>
      ) : (
        <SizeButtons onFull={() => panel.enterFull(null)} />
      )}
    </header>
  );
}
