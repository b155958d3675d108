/*
 * Draws the line above a call: its title on one side, and after it the buttons that change how the
 * call is laid out. `TitleRow` decides from the panel's view which of them apply, so the small
 * components below hold no rules about layouts. Changes go three ways: to the panel's own methods,
 * to the saved call preferences for a duo, and to the `usePanelSize` store for the size.
 */
import type { ComponentProps, ReactNode } from "react";
import type { User } from "../../../bridge/records/User";
import { IconButton } from "../../foundation/controls/IconButton";
import { Segmented } from "../../foundation/controls/Segmented";
import { setCallPrefs } from "../../foundation/devices/callPrefs";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../foundation/icons/editing";
import {
  ExitFullscreenIcon,
  ExpandIcon,
  FullFrameIcon,
  FullscreenIcon,
  GridIcon,
  ShrinkIcon,
  SideBySideIcon,
} from "../../foundation/icons/layouts";
import { SwapVideoIcon, WatchIcon } from "../../foundation/icons/watching";
import { useBusy } from "../../foundation/useBusy";
import { useCalls } from "../basics/store";
import { CallTimer } from "../tiles/CallTimer";
import { SCREEN, useScreenLabel, useTileLabel } from "../tiles/tileState";
import { stopWatch } from "../watch/watching";
import { isDuo } from "./arrange";
import styles from "./TitleRow.module.css";
import { titleOf } from "./title";
import { type PanelView, usePanelSize } from "./usePanelView";

function Title({ watching }: { watching: boolean }) {
  const current = useCalls((calls) => calls.current);
  // The row can be drawn with no current call in the store, and then it has no title.
  if (!current) return null;
  // The parts come ready from `titleOf`; whoever joined and the running time are left out where it
  // gives none.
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
      {watching && (
        <span className={styles.watching} title="Watching together">
          <WatchIcon size={16} />
          <span>Watching together</span>
        </span>
      )}
    </p>
  );
}

/**
 * `as const` keeps the values as the literals "side" and "frame", so the choice can go straight
 * into the `duoLayout` preference.
 */
const DUO_LAYOUTS = [
  { value: "side", name: "Side by side", label: <SideBySideIcon size={18} /> },
  { value: "frame", name: "Full frame", label: <FullFrameIcon size={18} /> },
] as const;

function SizeButtons({ onFull }: { onFull: () => void }) {
  // The size lives in a store of its own, so the button flips between "large" and "normal" without
  // going through the panel.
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

/**
 * The class is left out of what a caller may pass, because the spread in `Pill` comes last and
 * would replace the pill's own style.
 */
interface PillProps extends Omit<ComponentProps<"button">, "className"> {
  icon: ReactNode;
  text: string;
  /** Where there is little room, the icon alone says it. */
  brief?: boolean;
}

const Pill = ({ icon, text, brief, ...button }: PillProps) => (
  <button type="button" className={styles.pill} title={text} data-brief={brief} {...button}>
    {icon}
    <span>
      <EmojiText text={text} />
    </span>
  </button>
);

function UnpinButton({ person, onClick }: { person: User; onClick: () => void }) {
  // The label hook needs one person, so this is a component of its own, drawn only when somebody
  // is pinned.
  const label = useTileLabel(person);
  return (
    <Pill icon={<GridIcon size={16} />} text={`${label} pinned · Back to grid`} onClick={onClick} />
  );
}

/**
 * The counterpart for a shared screen, which is named after whoever shares it.
 */
function ShowEveryoneButton({ sharer, onClick }: { sharer: string; onClick: () => void }) {
  const label = useScreenLabel(sharer);
  return (
    <Pill
      icon={<GridIcon size={16} />}
      text={`${label} pinned · Show everyone`}
      onClick={onClick}
    />
  );
}

function VideoButtons({ onChange }: { onChange: () => void }) {
  // While stopping is under way the button rests and is marked busy, so it cannot be pressed a
  // second time. "Change video" stays open to use.
  const [busy, run] = useBusy();
  return (
    <>
      <Pill brief icon={<SwapVideoIcon size={16} />} text="Change video" onClick={onChange} />
      <Pill
        brief
        icon={<CloseIcon size={16} />}
        text="Stop watching"
        disabled={busy}
        aria-busy={busy}
        onClick={() => run(stopWatch)}
      />
    </>
  );
}

interface Props {
  view: PanelView;
  onChangeVideo: () => void;
}

export function TitleRow({ view: panel, onChangeVideo }: Props) {
  const { people, ids, sharer, layout, main, view } = panel;
  // Holds the person, or something falsy. When the shared screen is the main thing no person
  // matches, so the button to unpin somebody stays away and the one for the screen can show
  // instead.
  const pinned = layout === "pinned" && people.find(({ id }) => id === main);
  // The switch between the two duo layouts makes sense only while people fill the panel. With
  // layout "frame" and the screen as `main` this is false, and so it is for "watch" and "pinned".
  const isOfPeople = layout === "side" || (layout === "frame" && main !== SCREEN);
  return (
    <header className={styles.row}>
      <Title watching={panel.watching} />
      {layout === "watch" && panel.mayChangeVideo && <VideoButtons onChange={onChangeVideo} />}
      {isDuo(ids) && isOfPeople && !panel.hasTarget && (
        <Segmented
          label="Call layout"
          options={DUO_LAYOUTS}
          value={layout === "frame" ? "frame" : "side"}
          onChange={(duoLayout) => setCallPrefs({ duoLayout })}
        />
      )}
      {pinned && <UnpinButton person={pinned} onClick={() => panel.focusOn(null)} />}
      {sharer && main === SCREEN && view !== "full" && (
        <ShowEveryoneButton sharer={sharer} onClick={panel.toggleFill} />
      )}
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
