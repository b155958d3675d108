// The ways out of the current call.
import { perSession } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { stopRing } from "./ringSounds";
import { nextAttempt, noteChange, useCalls } from "./store";

/** So long the server may still tell that I am in a call that I have left. */
const JUST_LEFT_MS = 5000;

const memory = perSession(() => ({
  /** When I left which call. */
  leftAt: new Map<string, number>(),
  /** The requests to leave that are on their way, with their calls. */
  leaving: new Map<Promise<unknown>, string>(),
  /** Calls that an answer has put me into after I had gone on. */
  unwanted: new Set<string>(),
}));

export function hasJustLeft(callId: string): boolean {
  const { leftAt, unwanted } = memory();
  return (
    unwanted.has(callId) || performance.now() - (leftAt.get(callId) ?? -Infinity) < JUST_LEFT_MS
  );
}

/** Settles when the server has taken note, or can't be reached. */
function leave(callId: string): Promise<unknown> {
  const { leftAt, leaving } = memory();
  noteChange(callId);
  leftAt.set(callId, performance.now());
  const answer = nimbro.calls.leave(callId).finally(() => leaving.delete(answer));
  leaving.set(answer, callId);
  return answer;
}

/**
 * Who gets into a call again must not be thrown out by having left it before. `other` is one that is
 * sure to be another.
 */
export const untilLeft = (other?: string) =>
  Promise.allSettled(
    [...memory().leaving].flatMap(([answer, callId]) => (callId === other ? [] : answer)),
  );

/**
 * Takes me out of the calls that answers have put me into too late. As long as the server has not
 * said which call the current one is, it may be one of them.
 */
export function leaveUnwanted(callId?: string): void {
  const { unwanted } = memory();
  if (callId) unwanted.add(callId);
  const { current } = useCalls.getState();
  if (current && !current.call) return;
  for (const id of unwanted) if (id !== current?.call?.id) void leave(id);
  unwanted.clear();
}

/** The server has me in the current call. */
export function settleIn(callId: string): void {
  memory().leftAt.delete(callId);
  leaveUnwanted();
}

/** Ends the current call on this page, and so its room. The server hears nothing of it. */
export function teardown(): void {
  nextAttempt();
  stopRing("outgoing");
  useCalls.setState({ current: null, room: null, ptt: null, switching: {}, soundBlocked: false });
  leaveUnwanted();
}

/** Settles as `leave`. */
export async function hangUp(): Promise<void> {
  const callId = useCalls.getState().current?.call?.id;
  teardown();
  if (callId) await leave(callId);
}
