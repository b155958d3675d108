// My screen, live for my friends.
import type { ApiError } from "../../../bridge/records/ApiResult";
import type { LiveBroadcast, SocialState } from "../../../bridge/records/SocialState";
import {
  answerOf,
  isMe,
  perSession,
  session,
  sessionStore,
} from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { isMac } from "../../foundation/platform";
import { refreshSocial } from "../../people/basics/social";
import type { ScreenChoice } from "./records";

export type MyBroadcast =
  | { status: "idle" }
  | { status: "starting" }
  /** `startedAt` is on this computer's clock. */
  | { status: "live"; broadcast: LiveBroadcast; startedAt: number };

const IDLE: MyBroadcast = { status: "idle" };

export const useMyBroadcast = sessionStore<MyBroadcast>(() => IDLE);

/** How many watch it: `useSocial(myViewers)`. */
export const myViewers = ({ broadcasts }: SocialState) =>
  broadcasts.find(({ userId }) => isMe(userId))?.viewers ?? 0;

const PROBLEM = isMac
  ? "Couldn't share your screen. Check System Settings → Privacy & Security → Screen & System Audio Recording."
  : "Couldn't share your screen. Try again, or pick something else.";

/** What somebody has chosen not to do. */
const REFUSALS = new Set(["NotAllowedError", "AbortError"]);

const isRefusal = (error: unknown) => error instanceof Error && REFUSALS.has(error.name);

/** With these the server may have begun a broadcast all the same. */
const UNSURE: ReadonlySet<ApiError> = new Set(["unreachable", "server_error"]);

const sessionEnd = perSession((ended) => ended);

interface Wishes extends ScreenChoice {
  title: string | null;
  notify: boolean;
}

/** From the first request until the server knows of the end. `tell` hears how the start went. */
async function broadcast(
  { title, notify, ...screen }: Wishes,
  stopped: AbortSignal,
  tell: (problem: string | null) => void,
): Promise<void> {
  const owner = session()?.user.id ?? "";
  const answer = await answerOf(nimbro.broadcasts.start(title, notify), tell);
  let isEnded = false;
  try {
    if (answer?.ok) {
      const { broadcastScreen } = await import("./media/screen/broadcastScreen");
      isEnded = await broadcastScreen(answer.data, screen, stopped, () => {
        const { broadcast } = answer.data;
        useMyBroadcast.setState({ status: "live", broadcast, startedAt: Date.now() }, true);
        refreshSocial();
        tell(null);
      });
    }
  } catch (error) {
    tell(stopped.aborted || isRefusal(error) ? null : PROBLEM);
  }
  if (!stopped.aborted) useMyBroadcast.setState(IDLE, true);
  if (isEnded || (answer && !answer.ok && !UNSURE.has(answer.error))) return;
  // By now the request could end the broadcast of somebody else.
  if (session() && !isMe(owner)) return;
  await nimbro.broadcasts.stop();
  refreshSocial();
}

/** The newest broadcast: what ends it, and when it is over. */
let stop = new AbortController();
let over: Promise<unknown> = Promise.resolve();

/** Settles when friends can watch, or can't. Answers what to tell, if anything. */
export async function goLive(
  title: string | null,
  sourceId: string | null,
  withSound: boolean,
  notify = true,
): Promise<string | null> {
  if (useMyBroadcast.getState().status !== "idle") return null;
  useMyBroadcast.setState({ status: "starting" }, true);
  stop = new AbortController();
  const stopped = AbortSignal.any([stop.signal, sessionEnd()]);
  const before = over;
  return new Promise((tell) => {
    const run = async () => {
      // The end of the last broadcast would end this one too.
      await Promise.allSettled([before]);
      if (stopped.aborted) return;
      await broadcast({ title, sourceId, withSound, notify }, stopped, tell);
    };
    over = run().finally(() => tell(null));
  });
}

/** Ends one that is only starting too, as soon as it can. Settles when the server knows. */
export async function stopLive(): Promise<void> {
  stop.abort();
  useMyBroadcast.setState(IDLE, true);
  await over;
}
