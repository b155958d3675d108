import type { WatchState } from "../../../../bridge/records/Watch";

/** In step, on its way there, stopped for everyone, over, or waiting for a press on the video. */
export type WatchStatus = "sync" | "catching" | "paused" | "ended" | "blocked";

/** What the player tells the stage. */
export interface WatchInfo {
  status: WatchStatus;
  error: string | null;
  /** It plays without sound, though the volume is up. */
  muted: boolean;
  /** It can't be steered exactly. */
  limited: boolean;
  /** One line for somebody who looks for a fault. */
  details: string;
}

interface Props {
  /** The server's page that plays the videos. */
  url: string;
  watch: WatchState;
  /** From 0 to 100. */
  volume: number;
  /** Counts how often its person has asked for the sound. */
  unmutes: number;
  mayControl: boolean;
  onInfo: (info: WatchInfo) => void;
  onDuration: (videoId: string, durationSec: number, title: string) => void;
  /** A press on the video, by somebody who may control it or may not. */
  onToggle: () => void;
  onRefused: () => void;
}

/** Plays the call's video in step with everybody else. */
export function WatchPlayer(_props: Props) {
  return null;
}
