/*
 * Offers the shared video in the controls of a call. Without a video the button opens the dialog
 * that asks for one. With a video it either asks for the next or brings the current one back into
 * view, depending on the panel's layout.
 */
import { WatchIcon } from "../../../foundation/icons/watching";
import { isInCall, isRoomOpen } from "../../basics/rules";
import { useCalls } from "../../basics/store";
import { useWatching } from "../../watch/watching";
import type { CallDialog } from "../CallDialogs";
import type { PanelView } from "../usePanelView";
import { ControlButton } from "./ControlButton";

interface Props {
  panel: PanelView;
  onOpen: (dialog: CallDialog) => void;
  /** What it is called while a video is on. */
  words?: { label: string; tip: string };
}

/** Asks for a video or for another, or brings back the one that something large hides. */
export function WatchButton({
  panel: { watching, mayChangeVideo, layout, showVideo },
  onOpen,
  words = {
    label: `Watching together${mayChangeVideo ? ": change the video" : ""}`,
    tip: "Watching together",
  },
}: Props) {
  const canPlay = useWatching(({ playerUrl }) => playerUrl !== null);
  const ready = useCalls((calls) => isRoomOpen(calls) && isInCall(calls.current));
  // Without a player address no video could be shown, so there is no button at all.
  if (!canPlay) return null;
  // Spread last in both buttons, so that pressed state and icon stay the same whatever words are
  // passed in.
  const shown = { "aria-pressed": watching, children: <WatchIcon size={22} /> };
  if (!watching) {
    return (
      <ControlButton
        label="Watch a video together"
        tip="Watch together"
        disabled={!ready}
        onClick={() => onOpen("video")}
        {...shown}
      />
    );
  }
  return (
    <ControlButton
      {...words}
      look="lit"
      disabled={!ready || !mayChangeVideo}
      onClick={() => (layout === "watch" ? onOpen("next video") : showVideo())}
      {...shown}
    />
  );
}
