import { readFailure } from "../../../../bridge/records/ErrorReport";
import { privacySettingsPath } from "../../../foundation/platform";
import type { Devices } from "../records";
import { reportCall } from "../reports";

/** What to tell somebody whose device does not start. It is reported too. */
export function deviceProblem(error: unknown, device: keyof Devices): string {
  const { name } = readFailure(error);
  reportCall(`${device} didn't start: ${name || "unknown"}`);
  switch (name) {
    case "NotAllowedError":
    case "SecurityError": {
      const place = privacySettingsPath(device === "camera" ? "Camera" : "Microphone");
      return `Nimbro isn't allowed to use your ${device}. Turn it on in ${place}.`;
    }
    case "NotFoundError":
    case "OverconstrainedError":
      return `No ${device} found. Plug one in, or pick another in Settings → Voice & video.`;
    case "NotReadableError":
    case "AbortError":
      return `Your ${device} is busy in another app. Close it there and try again.`;
    default:
      return `Couldn't start your ${device}.`;
  }
}
