/*
 * Decides which entries the menu of a tile holds, from the state of the call and the arrangement
 * of the panel. Each helper answers for one entry, or with null where it has nothing to offer, and
 * the two exported functions collect the answers in the order shown. An entry with an action can
 * be clicked; one without only states a fact.
 */
import type { ReactNode } from "react";
import type { User } from "../../../../bridge/records/User";
import { ListPinIcon } from "../../../chat/basics/ListPinIcon";
import { isMe } from "../../../foundation/answers/session";
import { setCallPrefs } from "../../../foundation/devices/callPrefs";
import { VideoIcon, VolumeIcon } from "../../../foundation/icons/calls";
import {
  ExitFullscreenIcon,
  FullFrameIcon,
  FullscreenIcon,
  SideBySideIcon,
} from "../../../foundation/icons/layouts";
import { isWeb } from "../../../foundation/platform";
import { turnOnSound } from "../../basics/actions";
import type { CallState } from "../../basics/records";
import { participantOf } from "../../basics/rules";
import { SCREEN, videoOf } from "../../tiles/tileState";
import { canPin, isDuo } from "../arrange";
import type { PanelView } from "../usePanelView";

interface TileMenuItem {
  label: string;
  icon: ReactNode;
  /** None for what only tells something. */
  action?: () => void;
}

/** How a person's voice fares on its way here. */
function voiceItem(calls: CallState, id: string): TileMenuItem {
  // The checks run from the source to the ear: no microphone published, muted, published but
  // without a track yet, and last whether this browser lets it play. Each relies on the ones
  // before it, so their order matters.
  const { room, soundBlocked } = calls;
  const voice = participantOf(calls, id)
    ?.getTrackPublications()
    .find(({ source }) => source === "microphone");
  const tell = (label: string) => ({ label, icon: <VolumeIcon size={16} /> });
  if (!voice) return tell("Their microphone isn't on");
  if (voice.isMuted) return tell("They're muted");
  if (!voice.audioTrack) return tell("Their voice isn't arriving yet");
  const [player] = voice.audioTrack.attachedElements;
  // With no element attached, `player` is undefined and doesn't count as paused. A missing room
  // does count as blocked, since `canPlaybackAudio` must be true.
  if (!soundBlocked && room?.canPlaybackAudio && !player?.paused) {
    return tell("Their voice is playing here");
  }
  return {
    ...tell("Their voice is paused by this browser · Tap to hear"),
    action: turnOnSound,
  };
}

function pictureItem(calls: CallState, id: string): TileMenuItem | null {
  const track = videoOf(participantOf(calls, id), "camera");
  const icon = <VideoIcon size={16} />;
  if (isMe(id)) {
    // Elsewhere than on the web, or without a camera track, this falls back to an empty object, so
    // both sizes are undefined and the entry is dropped.
    const { width, height } = (isWeb && track?.mediaStreamTrack.getSettings()) || {};
    return width && height ? { label: `Your camera sends ${width}×${height}`, icon } : null;
  }
  const player = track?.attachedElements.find((each) => each instanceof HTMLVideoElement);
  // A video element has a width of 0 until it knows its first picture's size, so nothing is told
  // before that.
  if (!player?.videoWidth) return null;
  return { label: `Their video arrives ${player.videoWidth}×${player.videoHeight}`, icon };
}

const FULL_FRAME: TileMenuItem = {
  label: "Full frame",
  icon: <FullFrameIcon size={16} />,
  action: () => void setCallPrefs({ duoLayout: "frame" }),
};
const SIDE_BY_SIDE: TileMenuItem = {
  label: "Side by side",
  icon: <SideBySideIcon size={16} />,
  action: () => void setCallPrefs({ duoLayout: "side" }),
};

function layoutItem(panel: PanelView, id: string): TileMenuItem | null {
  const { ids, layout, main, view } = panel;
  // Two people switch between two layouts instead of pinning. Side by side, the entry is on the
  // other person's tile alone; in the frame it is on either one, but not in full screen.
  if (isDuo(ids)) {
    if (layout === "side") return isMe(id) ? null : FULL_FRAME;
    return layout === "frame" && view !== "full" ? SIDE_BY_SIDE : null;
  }
  // A full screen made for one tile leaves nothing to pin.
  if (panel.hasTarget || !canPin(panel)) return null;
  const isPinned = layout === "pinned" && main === id;
  return {
    label: isPinned ? "Unpin" : "Pin",
    icon: <ListPinIcon size={16} />,
    // Focusing on null undoes the pin. The entry on another tile moves the pin there in one step.
    action: () => panel.focusOn(isPinned ? null : id),
  };
}

/** For a person's id, or the shared screen. */
function fullItem(panel: PanelView, id: string): TileMenuItem {
  const isFull = panel.isFull(id);
  return {
    label: isFull ? "Exit full screen" : "Full screen",
    icon: isFull ? <ExitFullscreenIcon size={16} /> : <FullscreenIcon size={16} />,
    action: () => panel.toggleFull(id),
  };
}

/** What the menu of a person's tile offers, and tells. */
export function menuItemsFor(calls: CallState, { id }: User, panel: PanelView): TileMenuItem[] {
  const items = [
    isMe(id) || !calls.room ? null : voiceItem(calls, id),
    pictureItem(calls, id),
    layoutItem(panel, id),
    fullItem(panel, id),
  ];
  return items.filter((item) => item !== null);
}

/** What the menu of the shared screen offers. */
export function screenMenuItems(panel: PanelView): TileMenuItem[] {
  const fill = {
    label: panel.layout === "frame" ? "Show everyone beside it" : "Fill the call",
    icon: <ListPinIcon size={16} />,
    action: panel.toggleFill,
  };
  // While the full screen has a target, filling the call is not offered, and the full screen entry
  // stands alone.
  return [...(panel.hasTarget ? [] : [fill]), fullItem(panel, SCREEN)];
}
