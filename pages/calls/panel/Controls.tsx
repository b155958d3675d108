/*
 * Draws the row of buttons under a call: camera, microphone, audio, adding people and hanging up.
 * Apart from the audio button, each reads the calls store for itself, so a change there redraws
 * the buttons it concerns and not the whole row. Camera, microphone and adding people rest until
 * the room is connected; audio and hanging up can be pressed before that. What opens beside or
 * over the call belongs to the parent, which hears of it through `onAudio` and `onAdd`.
 */
import {
  HangUpIcon,
  MicIcon,
  MicOffIcon,
  VideoIcon,
  VideoOffIcon,
  VolumeIcon,
} from "../../foundation/icons/calls";
import { AddFriendIcon } from "../../foundation/icons/people";
import { useFriends } from "../../people/basics/friends";
import { toggleCamera, toggleMic } from "../basics/callState";
import { hangUp } from "../basics/leaving";
import type { CallState } from "../basics/records";
import { isCameraOn, isMicOn } from "../basics/rules";
import { useCalls } from "../basics/store";
import { ControlButton } from "./ControlButton";
import styles from "./Controls.module.css";
import { canAdd } from "./canAdd";

const isReady = ({ room }: CallState) => room?.state === "connected";

function CameraButton() {
  const ready = useCalls(isReady);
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

function MicButton() {
  const ready = useCalls(isReady);
  const on = useCalls(isMicOn);
  // Before the room is connected a microphone that is not on is no sign of muting, so the button
  // rests with the plain icon and without the "muted" look.
  const isOff = ready && !on;
  return (
    <ControlButton
      label={on ? "Mute microphone" : "Unmute microphone"}
      tip={on ? "Mute" : "Unmute"}
      aria-pressed={!on}
      look={isOff ? "muted" : undefined}
      disabled={!ready}
      onClick={toggleMic}
    >
      {isOff ? <MicOffIcon size={22} /> : <MicIcon size={22} />}
    </ControlButton>
  );
}

function AddButton({ onClick }: { onClick: () => void }) {
  const ready = useCalls(isReady);
  const current = useCalls((calls) => calls.current);
  const friends = useFriends(({ friendsById }) => friendsById);
  // A direct call that still rings has no such button, while a group's call shows it from the
  // start, resting until ready. With no current call both comparisons hold, so `current` is set
  // below this line.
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

function HangUpButton() {
  // A group's call goes on without me, so it is left whatever its status. A direct call is
  // cancelled while it has no record or still rings, and hung up after that.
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

interface Props {
  audioOpen: boolean;
  /** Told the button that the audio panel opens beside. */
  onAudio: (opener: Element) => void;
  onAdd: () => void;
}

export const Controls = ({ audioOpen, onAudio, onAdd }: Props) => (
  <div className={styles.controls}>
    <CameraButton />
    <MicButton />
    <ControlButton
      label="Call audio: microphone, speakers and volume"
      tip="Audio"
      aria-haspopup="dialog"
      aria-expanded={audioOpen}
      onClick={({ currentTarget }) => onAudio(currentTarget)}
    >
      <VolumeIcon size={22} />
    </ControlButton>
    <AddButton onClick={onAdd} />
    <HangUpButton />
  </div>
);
