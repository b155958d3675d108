import { type VideoCaptureOptions, VideoPresets, type VideoResolution } from "livekit-client";
import { getCallPrefs } from "../../../foundation/devices/callPrefs";
import { isTouch, isWeb } from "../../../foundation/platform";

/** A phone is held in many ways: it is asked for no height and no shape. */
const PHONE = { width: 1280, frameRate: 30 } as VideoResolution;

export function cameraOptions({ cameraId } = getCallPrefs()): VideoCaptureOptions {
  const chosen = cameraId && { deviceId: cameraId };
  if (!isWeb || !isTouch) return { ...chosen, resolution: VideoPresets.h720.resolution };
  return { ...(chosen || { facingMode: "user" }), resolution: PHONE };
}
