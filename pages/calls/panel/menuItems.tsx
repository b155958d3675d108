/*
 * Puts together the menu of a person's tile from the call state and the panel view. Some entries
 * merely tell how sound and picture fare and have no action; others change the layout, the pin or
 * the full screen. The parts return lists, possibly empty, that are spread in a fixed order, and
 * the full-screen entry closes the menu for everybody.
 */
import type { User } from "../../../bridge/records/User";
import { ListPinIcon } from "../../chat/basics/ListPinIcon";
import { setCallPrefs } from "../../foundation/devices/callPrefs";
import { VideoIcon, VolumeIcon } from "../../foundation/icons/calls";
import {
  ExitFullscreenIcon,
  FullFrameIcon,
  FullscreenIcon,
  SideBySideIcon,
} from "../../foundation/icons/layouts";
import { isWeb } from "../../foundation/platform";
import { isMe } from "../../foundation/session";
import { turnOnSound } from "../basics/callState";
import type { CallState } from "../basics/records";
import { participantOf, videoOf } from "../tiles/tileState";
import { isDuo } from "./arrange";
import type { TileMenuItem } from "./TileViewMenu";
import type { PanelView } from "./usePanelView";

/** How a person's voice fares on its way here. */
function voiceItem(calls: CallState, id: string): TileMenuItem {
  // The checks follow the voice's path and stop at the first gap: no microphone track published,
  // muted, no track received, and last whether playback here is held back.
  const { room, soundBlocked } = calls;
  const voice = participantOf(calls, id)
    ?.getTrackPublications()
    .find(({ source }) => source === "microphone");
  const tell = (label: string) => ({ label, icon: <VolumeIcon size={16} /> });
  if (!voice) return tell("Their microphone isn't on");
  if (voice.isMuted) return tell("They're muted");
  if (!voice.audioTrack) return tell("Their voice isn't arriving yet");
  const [player] = voice.audioTrack.attachedElements;
  if (!soundBlocked && room?.canPlaybackAudio && !player?.paused) {
    return tell("Their voice is playing here");
  }
  // Browsers may refuse sound until the user does something on the page. The tap on this entry is
  // such a gesture, which is why turnOnSound hangs on it.
  return {
    ...tell("Their voice is paused by this browser · Tap to hear"),
    action: turnOnSound,
  };
}

function pictureItem(calls: CallState, id: string): TileMenuItem[] {
  const track = videoOf(participantOf(calls, id), "camera");
  const icon = <VideoIcon size={16} />;
  if (isMe(id)) {
    // Settings are read on the web alone. Elsewhere, or without a track, the empty object leaves
    // both sizes undefined and the entry is dropped.
    const { width, height } = (isWeb && track?.mediaStreamTrack.getSettings()) || {};
    return width && height ? [{ label: `Your camera sends ${width}×${height}`, icon }] : [];
  }
  const player = track?.attachedElements.find((each) => each instanceof HTMLVideoElement);
  // videoWidth is 0 until the element knows its video's size, so no "0×0" is ever told.
  if (!player?.videoWidth) return [];
  return [{ label: `Their video arrives ${player.videoWidth}×${player.videoHeight}`, icon }];
}

function layoutItem({ ids, layout, main, view, target, pin }: PanelView, id: string) {
  // A call of two can't pin, so it switches between its two layouts instead. With "side", the
  // other person's tile offers "Full frame" and mine offers nothing. With "frame", both offer
  // "Side by side", except in the full view.
  if (isDuo(ids)) {
    const item = (duoLayout: "side" | "frame", label: string, icon: TileMenuItem["icon"]) => [
      { label, icon, action: () => void setCallPrefs({ duoLayout }) },
    ];
    if (layout === "side" && !isMe(id)) {
      return item("frame", "Full frame", <FullFrameIcon size={16} />);
    }
    return layout === "frame" && view !== "full"
      ? item("side", "Side by side", <SideBySideIcon size={16} />)
      : [];
  }
  // In arrange a full screen for one comes before a pin, so pinning now would change nothing on
  // screen.
  if (target) return [];
  const pinned = layout === "pinned" && main === id;
  const label = pinned ? "Unpin" : "Pin";
  return [{ label, icon: <ListPinIcon size={16} />, action: () => pin(pinned ? null : id) }];
}

/** What the menu of a person's tile offers, and tells. */
export function menuItemsFor(calls: CallState, { id }: User, view: PanelView): TileMenuItem[] {
  const isFull = view.isFull(id);
  return [
    ...(isMe(id) || !calls.room ? [] : [voiceItem(calls, id)]),
    ...pictureItem(calls, id),
    ...layoutItem(view, id),
    {
      label: isFull ? "Exit full screen" : "Full screen",
      icon: isFull ? <ExitFullscreenIcon size={16} /> : <FullscreenIcon size={16} />,
      action: () => view.toggleFull(id),
    },
  ];
}
