import { toggleMic } from "../../../calls/basics/actions";
import { isMicOn } from "../../../calls/basics/rules";
import { useCalls } from "../../../calls/basics/store";
import { useHushed } from "../../../constellations/basics/hushed";
import { IconButton } from "../../../foundation/controls/IconButton";
import { MicIcon, MicOffIcon } from "../../../foundation/icons/calls";

/** For who is in a call while they play. */
export function MicButton() {
  const isInCall = useCalls(({ current, room }) => current !== null && room !== null);
  const isOn = useCalls(isMicOn);
  const hushed = useHushed();
  if (!isInCall) return null;
  return (
    <IconButton
      label={isOn ? "Mute" : (hushed ?? "Unmute")}
      aria-pressed={!isOn}
      disabled={hushed !== undefined}
      onClick={toggleMic}
    >
      {isOn ? <MicIcon /> : <MicOffIcon />}
    </IconButton>
  );
}
