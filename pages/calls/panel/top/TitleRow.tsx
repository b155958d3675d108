/*
 * Draws the top row of the call: its title on one side of the markup, and the buttons that
 * rearrange it after that. The title reads the current call from the store, while the buttons work
 * from the panel view they are given. Layout choices for two people go to the preferences, the
 * size to its own store, and pins and full screen through the panel.
 */
import { IconButton } from "../../../foundation/controls/IconButton";
import { Segmented } from "../../../foundation/controls/Segmented";
import { setCallPrefs } from "../../../foundation/devices/callPrefs";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import {
  ExitFullscreenIcon,
  ExpandIcon,
  FullFrameIcon,
  FullscreenIcon,
  ShrinkIcon,
  SideBySideIcon,
} from "../../../foundation/icons/layouts";
import { WatchIcon } from "../../../foundation/icons/watching";
import { useCalls } from "../../basics/store";
import { CallTimer } from "../../tiles/CallTimer";
import { SCREEN } from "../../tiles/tileState";
import { isDuo } from "../arrange";
import { type PanelView, usePanelSize } from "../usePanelView";
import { ShowEveryoneButton, UnpinButton, VideoButtons } from "./Pills";
import styles from "./TitleRow.module.css";
import { titleOf } from "./title";

function Title({ watching }: { watching: boolean }) {
  const current = useCalls((calls) => calls.current);
  // Without a current call there is no title, but the buttons next to it don't depend on this.
  if (!current) return null;
  // `joined` and `since` are missing until the call is under way, and their parts of the line with
  // them.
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
 * `as const` keeps the values as the literals "side" and "frame", so the chosen one fits the
 * `duoLayout` preference without a cast.
 */
const DUO_LAYOUTS = [
  { value: "side", name: "Side by side", label: <SideBySideIcon size={18} /> },
  { value: "frame", name: "Full frame", label: <FullFrameIcon size={18} /> },
] as const;

function SizeButton() {
  // Selects a boolean, so the button is drawn anew when that answer changes and not for other
  // sizes.
  const large = usePanelSize(({ size }) => size === "large");
  return (
    <IconButton
      label={large ? "Make the call smaller" : "Make the call bigger"}
      title={large ? "Smaller" : "Bigger"}
      onClick={() => usePanelSize.setState({ size: large ? "normal" : "large" })}
    >
      {large ? <ShrinkIcon size={18} /> : <ExpandIcon size={18} />}
    </IconButton>
  );
}

export interface TopProps {
  panel: PanelView;
  onChangeVideo: () => void;
}

/** How the call is arranged, and what it watches. */
export function ViewButtons({ panel, onChangeVideo }: TopProps) {
  const { people, ids, sharer, layout, main, view } = panel;
  // False in other layouts, and undefined if the pinned person is no longer among the people;
  // either way no unpin button shows.
  const pinned = layout === "pinned" && people.find(({ id }) => id === main);
  // A frame can hold a person or the shared screen. The switch between two layouts makes sense for
  // people alone, so a screen in the frame hides it and brings the button for showing everyone
  // instead.
  const isOfPeople = layout === "side" || (layout === "frame" && main !== SCREEN);
  return (
    <>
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
        <>
          {view !== "room" && <SizeButton />}
          <IconButton label="Full screen" onClick={() => panel.enterFull(null)}>
            <FullscreenIcon size={18} />
          </IconButton>
        </>
      )}
    </>
  );
}

/**
 * Both parts share the same props; the title needs just whether a video is being watched.
 */
export const TitleRow = (props: TopProps) => (
  <header className={styles.row}>
    <Title watching={props.panel.watching} />
    <ViewButtons {...props} />
  </header>
);
