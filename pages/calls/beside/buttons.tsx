// What strip and float let one do with the current call.
import { useHushed } from "../../constellations/basics/hushed";
import { IconButton } from "../../foundation/controls/IconButton";
import {
  HangUpIcon,
  MicIcon,
  MicOffIcon,
  StopShareIcon,
  VideoIcon,
  VideoOffIcon,
} from "../../foundation/icons/calls";
import { FullFrameIcon } from "../../foundation/icons/layouts";
import { goesWith } from "../../foundation/rows/passFocus";
import { stopSharing, toggleCamera, toggleMic } from "../basics/actions";
import { hangUp } from "../basics/leaving";
import { isCameraOn, isMicOn, isRoomOpen } from "../basics/rules";
import { useCalls } from "../basics/store";
import styles from "./buttons.module.css";
import { setFloatHidden } from "./floatHidden";

export function CameraButton() {
  const canFilm = useCalls(isRoomOpen);
  const isOn = useCalls(isCameraOn);
  return (
    <IconButton
      label={`Turn camera ${isOn ? "off" : "on"}`}
      aria-pressed={isOn}
      disabled={!canFilm}
      onClick={toggleCamera}
    >
      {isOn ? <VideoIcon size={18} /> : <VideoOffIcon size={18} />}
    </IconButton>
  );
}

export function MicButton() {
  const hushed = useHushed();
  const hasRoom = useCalls(({ room }) => room !== null);
  const isOn = useCalls((calls) => !calls.room || isMicOn(calls));
  return (
    <IconButton
      label={hushed ?? `${isOn ? "Mute" : "Unmute"} microphone`}
      aria-pressed={!isOn}
      disabled={!hasRoom || hushed !== undefined}
      onClick={toggleMic}
    >
      {isOn ? <MicIcon size={18} /> : <MicOffIcon size={18} />}
    </IconButton>
  );
}

/** While the others see my screen. */
export function StopSharingButton() {
  const isSharing = useCalls(({ sharing }) => sharing);
  return (
    isSharing && (
      <span className={styles.sharing}>
        <IconButton label="Stop sharing your screen" {...goesWith(stopSharing)}>
          <StopShareIcon size={18} />
        </IconButton>
      </span>
    )
  );
}

export const ShowFloatButton = () => (
  <IconButton
    label="Show the floating video"
    title="Show video"
    {...goesWith(() => setFloatHidden(null))}
  >
    <FullFrameIcon size={18} />
  </IconButton>
);

export function HangUpButton() {
  const isGroup = useCalls(({ current }) => current?.chat.kind === "group");
  return (
    <span className={styles.hangUp}>
      <IconButton label={isGroup ? "Leave call" : "Hang up"} {...goesWith(hangUp)}>
        <HangUpIcon size={18} />
      </IconButton>
    </span>
  );
}
