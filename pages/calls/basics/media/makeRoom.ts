import { Room } from "livekit-client";
import { audioCapture, getCallPrefs } from "../../../foundation/devices/callPrefs";
import { isTouch, isWeb } from "../../../foundation/platform";
import { cameraOptions } from "./cameraOptions";

/** With the devices that its person has chosen. */
export function makeRoom(): Room {
  const { speakerId } = getCallPrefs();
  return new Room({
    adaptiveStream: true,
    dynacast: true,
    audioCaptureDefaults: audioCapture(),
    videoCaptureDefaults: cameraOptions(),
    ...(speakerId && { audioOutput: { deviceId: speakerId } }),
    ...(isWeb && isTouch && { publishDefaults: { simulcast: false } }),
  });
}
