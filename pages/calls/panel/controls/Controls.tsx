/*
 * Builds the row of buttons that steers a call. The buttons read the call store themselves and
 * hand clicks to shared actions, so props carry what the store isn't asked for here: the panel
 * view, the dialogs and the state of the audio panel. Most buttons that depend on the media room
 * stay in the row, disabled, until isRoomOpen holds. Campfire, adding and watching can be left out
 * altogether when they have no meaning for the call at hand.
 */
import type { ComponentProps } from "react";
import { useHushed } from "../../../constellations/basics/hushed";
import {
  HangUpIcon,
  MicIcon,
  MicOffIcon,
  ScreenShareIcon,
  StopShareIcon,
  VideoIcon,
  VideoOffIcon,
  VolumeIcon,
} from "../../../foundation/icons/calls";
import { AddFriendIcon } from "../../../foundation/icons/people";
import { useFriends } from "../../../people/basics/friends";
import { FlameIcon } from "../../../tabletop/basics/FlameIcon";
import { openCampfire } from "../../../tabletop/basics/opening";
import { stopSharing, toggleCamera, toggleMic } from "../../basics/actions";
import { hangUp } from "../../basics/leaving";
import { isCameraOn, isInCall, isMicOn, isRoomOpen } from "../../basics/rules";
import { useCalls } from "../../basics/store";
import type { CallDialog } from "../CallDialogs";
import type { PanelView } from "../usePanelView";
import { ControlButton } from "./ControlButton";
import styles from "./Controls.module.css";
import { canAdd } from "./canAdd";
import { WatchButton } from "./WatchButton";

/**
 * Pressed means that the camera is on, the reverse of MicButton, where pressed means that the
 * microphone is not.
 */
export function CameraButton() {
  const ready = useCalls(isRoomOpen);
  const on = useCalls(isCameraOn);
  return (
    <ControlButton
      label={on ? "Turn camera off" : "Turn camera on"}
      aria-pressed={on}
      look={on ? undefined : "off"}
      disabled={!ready}
      onClick={toggleCamera}
    >
      {on ? <VideoIcon size={22} /> : <VideoOffIcon size={22} />}
    </ControlButton>
  );
}

export function MicButton() {
  // A text while something keeps the microphone shut, otherwise undefined. The text itself becomes
  // the tooltip and, with the microphone off, the button's name, so that a disabled button tells
  // its reason.
  const hushed = useHushed();
  const ready = useCalls(isRoomOpen);
  const on = useCalls(isMicOn);
  // Needs an open room too: while the call is still connecting, a microphone that isn't on yet
  // would otherwise get the "muted" look and the crossed-out icon.
  const isOff = ready && !on;
  return (
    <ControlButton
      label={on ? "Mute microphone" : (hushed ?? "Unmute microphone")}
      tip={hushed ?? (on ? "Mute" : "Unmute")}
      aria-pressed={!on}
      look={isOff ? "muted" : undefined}
      disabled={!ready || hushed !== undefined}
      onClick={toggleMic}
    >
      {isOff ? <MicOffIcon size={22} /> : <MicIcon size={22} />}
    </ControlButton>
  );
}

function AddButton({ onClick }: { onClick: () => void }) {
  const ready = useCalls(isRoomOpen);
  const current = useCalls((calls) => calls.current);
  const friends = useFriends(({ friendsById }) => friendsById);
  // A group's call keeps this button from the start, though canAdd disables it until there is a
  // call record. A direct call gets it once the call is ongoing. With no current call both tests
  // hold, so below this line current is set.
  if (current?.chat.kind !== "group" && current?.call?.status !== "ongoing") return null;
  return (
    <ControlButton
      label="Add people to call"
      tip="Add people"
      disabled={!ready || !canAdd(current, friends)}
      onClick={onClick}
    >
      <AddFriendIcon size={22} />
    </ControlButton>
  );
}

/** Leads to the games of a group, in its call. */
function CampfireButton() {
  const current = useCalls((calls) => calls.current);
  // The call's id goes into openCampfire, so the button waits for the record, which can be missing
  // while a call starts.
  if (current?.chat.kind !== "group" || !current.call) return null;
  const { conversationId, call, chat } = current;
  return (
    <ControlButton
      label="Campfire: play a tabletop game together"
      tip="Campfire"
      disabled={!isInCall(current)}
      onClick={() =>
        openCampfire({
          home: { kind: "chat", id: conversationId },
          callId: call.id,
          placeName: chat.title,
        })
      }
    >
      <FlameIcon size={22} />
    </ControlButton>
  );
}

function HangUpButton() {
  // The words change, the action doesn't. A group gives "Leave call" even while it rings. A direct
  // call gives "Cancel call" without a record or while ringing, and "Hang up" after that.
  const label = useCalls(({ current }) => {
    if (current?.chat.kind === "group") return "Leave call";
    return !current?.call || current.call.status === "ringing" ? "Cancel call" : "Hang up";
  });
  return (
    <ControlButton label={label} look="end" onClick={() => void hangUp()}>
      <HangUpIcon size={26} />
    </ControlButton>
  );
}

/** Opens the audio panel, or closes it. */
export const AudioButton = ({ of, audioOpen, onAudio }: ControlsProps & { of: string }) => (
  <ControlButton
    label={`${of} audio: microphone, speakers and volume`}
    tip="Audio"
    aria-haspopup="dialog"
    aria-expanded={audioOpen}
    onClick={({ currentTarget }) => onAudio(currentTarget)}
  >
    <VolumeIcon size={22} />
  </ControlButton>
);

/**
 * Starting goes through onShare, which the owner of the row supplies, while stopping calls the
 * store's action directly. The button is disabled only if the room is closed and nothing is
 * shared, so a running share can be ended even when the room isn't open.
 */
export function ShareButton({ onShare }: { onShare: () => void }) {
  const ready = useCalls(isRoomOpen);
  const sharing = useCalls((calls) => calls.sharing);
  return (
    <ControlButton
      label={sharing ? "Stop sharing your screen" : "Share your screen"}
      tip={sharing ? "Stop sharing" : "Share screen"}
      look={sharing ? "lit" : undefined}
      disabled={!ready && !sharing}
      onClick={sharing ? stopSharing : onShare}
    >
      {sharing ? <StopShareIcon size={22} /> : <ScreenShareIcon size={22} />}
    </ControlButton>
  );
}

export interface ControlsProps {
  panel: PanelView;
  onOpen: (dialog: CallDialog) => void;
  audioOpen: boolean;
  /** Told the button that the audio panel opens beside. */
  onAudio: (opener: Element) => void;
  /** None where no screen can be shared. */
  onShare?: () => void;
}

/**
 * The type leaves out className because the spread comes after it: a class passed in would replace
 * the row's own styling.
 */
export const ControlRow = (row: Omit<ComponentProps<"div">, "className">) => (
  <div className={styles.controls} {...row} />
);

export const CallControls = (props: ControlsProps) => (
  <ControlRow>
    <CameraButton />
    <MicButton />
    <AudioButton of="Call" {...props} />
    <WatchButton {...props} />
    <CampfireButton />
    {props.onShare && <ShareButton onShare={props.onShare} />}
    <AddButton onClick={() => props.onOpen("people")} />
    <HangUpButton />
  </ControlRow>
);
