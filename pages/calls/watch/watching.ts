// The video that the people of the current call watch together.
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type {
  WatchCommand,
  WatchControl,
  WatchReaction,
  WatchStart,
  WatchState,
} from "../../../bridge/records/Watch";
import { sessionStore } from "../../foundation/session";

interface Watching {
  /** Whose `watch` this is. */
  callId: string | null;
  watch: WatchState | null;
  /** Of the server's page that plays the videos. Until it is known, nothing of watching shows. */
  playerUrl: string | null;
}

/** Pick what you show: `useWatching(({ watch }) => watch?.title)`. */
export const useWatching = sessionStore<Watching>(() => ({
  callId: null,
  watch: null,
  playerUrl: null,
}));

/** Keeps the store in step with a call's watching until its end. Null is for no call. */
export function followWatch(_callId: string | null): () => void {
  return () => {};
}

/** A refusal comes back; the rest go to the call's problem line. */
export async function startWatch(
  _link: string,
  _control?: WatchControl,
): Promise<ApiResult<WatchStart> | null> {
  return null;
}

/** `to` is in seconds, for "seek". */
export async function controlWatch(_action: WatchCommand, _to?: number): Promise<void> {}
export async function letControl(_control: WatchControl): Promise<void> {}
export async function stopWatch(): Promise<void> {}
export async function react(_reaction: WatchReaction): Promise<void> {}
/** What the player has found out about the video. */
export function reportVideo(_videoId: string, _durationSec: number, _title?: string): void {}

export const canControlWatch = ({ control, startedBy }: WatchState, userId: string) =>
  control === "everyone" || startedBy === userId;
