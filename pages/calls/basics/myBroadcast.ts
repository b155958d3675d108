// My screen, live for my friends.
import type { Room } from "livekit-client";
import type { LiveBroadcast } from "../../../bridge/records/SocialState";
import { sessionStore } from "../../foundation/session";

export type MyBroadcast =
  | { status: "idle" }
  | { status: "starting" }
  /** `startedAt` is on this computer's clock. */
  | { status: "live"; room: Room; broadcast: LiveBroadcast; startedAt: number };

export const useMyBroadcast = sessionStore<MyBroadcast>(() => ({ status: "idle" }));

/** Answers what to tell, if anything. The source is null in the web build, where the browser asks. */
export async function goLive(
  _title: string | null,
  _sourceId: string | null,
  _withSound: boolean,
  _notify = true,
): Promise<string | null> {
  return null;
}

export async function stopLive(): Promise<void> {}
