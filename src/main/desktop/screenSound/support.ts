import { release } from "node:os";
import type { ScreenSoundSupport } from "../../../../bridge/records/ScreenSource";
import { isMac, isWindows } from "../../basics/platform";
import { findTapTool } from "./tapTool";

/** From macOS 14.2 on, which is Darwin 23.2. */
function canTap(): boolean {
  const [major = 0, minor = 0] = release()
    .split(".")
    .map((part) => Number(part) || 0);
  return (major > 23 || (major === 23 && minor >= 2)) && findTapTool() !== null;
}

let known: ScreenSoundSupport | undefined;

/** Windows hands its sound to the capture of the screen itself, and only all of it. */
export function screenSoundSupport(): ScreenSoundSupport {
  known ??= isWindows ? "system" : isMac && canTap() ? "app" : "none";
  return known;
}
