import { API_URL } from "../server/address";
import { endSessionLocally, getSessionToken } from "../session/token";
import { connectRealtime } from "./socket";

export function goLive(): void {
  const token = getSessionToken();
  if (token) connectRealtime(API_URL, token, endSessionLocally);
}

/** Waits for a way in, goes live when it answered a user, and passes its answer on. */
export async function thenGoLive<Answer extends object | null>(
  operation: Promise<Answer>,
): Promise<Answer> {
  const answer = await operation;
  if (answer && "user" in answer) goLive();
  return answer;
}
