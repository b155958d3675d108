// What the stage shows beside the video's own state, and how its person controls the video.
import { isNumberIn } from "../../../../bridge/checks";
import type { WatchCommand, WatchState } from "../../../../bridge/records/Watch";
import { isMe, sessionStore } from "../../../foundation/answers/session";
import { readStored, writeStored } from "../../../foundation/storage";
import type { WatchInfo } from "../player/steering";
import { controlWatch, useWatching } from "../watching";

const VOLUME_KEY = "nimbro.watchVolume";
const VOLUME_BEFORE_MUTE_KEY = "nimbro.watchVolumeBeforeMute";
const DEFAULT_VOLUME = 80;

function storedVolume(key: string): number {
  const volume = readStored(key);
  return isNumberIn(volume, 0, 100) ? volume : DEFAULT_VOLUME;
}

interface StageState {
  info: WatchInfo;
  /** Of this person alone, from 0 to 100. */
  volume: number;
  volumeBeforeMute: number;
  /** Counts how often they have asked for the sound that the player has taken. */
  unmutes: number;
  /** Counts how often they have tried what only the starter may do. */
  refusals: number;
  /** The player's line for whoever looks for a fault. */
  showsDetails: boolean;
}

const NO_WORD_YET: WatchInfo = {
  status: "catching",
  error: null,
  muted: false,
  limited: false,
  details: "",
};

/** The player tells of itself twice a second: pick plain values. */
export const useStage = sessionStore<StageState>(() => ({
  info: NO_WORD_YET,
  volume: storedVolume(VOLUME_KEY),
  volumeBeforeMute: storedVolume(VOLUME_BEFORE_MUTE_KEY),
  unmutes: 0,
  refusals: 0,
  showsDetails: false,
}));

export const takeInfo = (info: WatchInfo) => useStage.setState({ info });
export const forgetPlayer = () => useStage.setState({ info: NO_WORD_YET, showsDetails: false });

export const toggleDetails = () =>
  useStage.setState(({ showsDetails }) => ({ showsDetails: !showsDetails }));

export const refuse = () => useStage.setState(({ refusals }) => ({ refusals: refusals + 1 }));
export const askForSound = () => useStage.setState(({ unmutes }) => ({ unmutes: unmutes + 1 }));

export const mayControl = ({ control, startedBy }: WatchState) =>
  control === "everyone" || isMe(startedBy);

/** For everybody in the call. Who may not is told so. */
export async function control(action: WatchCommand, to?: number): Promise<void> {
  const { watch } = useWatching.getState();
  if (watch && mayControl(watch)) await controlWatch(action, to);
  else refuse();
}

export const togglePlaying = () =>
  control(useWatching.getState().watch?.playing ? "pause" : "play");

export function setVolume(volume: number): void {
  useStage.setState({ volume });
  writeStored(VOLUME_KEY, volume);
}

/** The sound comes back as loud as it was. */
export function toggleSound(): void {
  const { volume, volumeBeforeMute } = useStage.getState();
  if (volume > 0) {
    useStage.setState({ volumeBeforeMute: volume });
    writeStored(VOLUME_BEFORE_MUTE_KEY, volume);
  }
  setVolume(volume > 0 ? 0 : volumeBeforeMute || DEFAULT_VOLUME);
}
