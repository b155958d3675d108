// How loud its person has the video. It is theirs alone, and stays on this computer.
import { isNumberIn } from "../../../bridge/checks";
import { readStored } from "../../foundation/storage";

export const VOLUME_KEY = "nimbro.watchVolume";
export const VOLUME_BEFORE_MUTE_KEY = "nimbro.watchVolumeBeforeMute";
export const DEFAULT_VOLUME = 80;

export function storedLevel(key: string, fallback = DEFAULT_VOLUME): number {
  const level = readStored(key);
  return isNumberIn(level, 0, 100) ? level : fallback;
}

export const savedVolume = () => storedLevel(VOLUME_KEY);
