import { setTimeout as sleep } from "node:timers/promises";
import type { Reply } from "./reply";
import { type Incoming, type Method, matchPath } from "./route";

/** Names requests: "GET /auth/me", "POST /auth/qr/:id/poll", or "*" for all. Queries don't count. */
export type Target = `${Method} /${string}` | "*";

export interface LoggedRequest extends Incoming {
  /** Null until the answer has gone out. */
  status: number | null;
}

interface Rule<Effect> {
  target: Target;
  once: boolean;
  effect: Effect;
}

function isAimedAt(target: Target, request: Incoming): boolean {
  const [method, pattern = ""] = target.split(" ");
  return target === "*" || (method === request.method && !!matchPath(pattern, request.path));
}

/** Rules for one time go first, in the order they were made; of the lasting ones the newest holds. */
function createRules<Effect>() {
  const rules = new Set<Rule<Effect>>();
  return {
    add(rule: Rule<Effect>): () => void {
      rules.add(rule);
      return () => void rules.delete(rule);
    },
    take(request: Incoming): Effect | undefined {
      const fitting = [...rules].filter(({ target }) => isAimedAt(target, request));
      const rule = fitting.find(({ once }) => once) ?? fitting.at(-1);
      if (rule?.once) rules.delete(rule);
      return rule?.effect;
    },
  };
}

function createSignal() {
  let fire = () => {};
  const fired = new Promise<void>((resolve) => {
    fire = resolve;
  });
  return { fire, fired };
}

/** Stands before the router: logs every request, and replaces or delays answers on demand. */
export function createTraffic(router: (request: Incoming) => Promise<Reply>) {
  const requests: LoggedRequest[] = [];
  const replies = createRules<Reply>();
  const delays = createRules<() => Promise<void>>();

  async function serve(request: Incoming): Promise<Reply> {
    const logged: LoggedRequest = { ...request, status: null };
    requests.push(logged);
    const reply = replies.take(request) ?? (await router(request));
    await delays.take(request)?.();
    logged.status = reply.status;
    return reply;
  }

  const controls = {
    /** Every request so far, oldest first. */
    requests,

    requestsTo: (target: Target) => requests.filter((request) => isAimedAt(target, request)),

    /**
     * Gives this answer in place of the route's, on unknown paths too, until the returned function
     * is called. A body of bytes goes out as it is, any other as JSON.
     */
    answer: (target: Target, status: number, body?: unknown) =>
      replies.add({ target, once: false, effect: { status, body } }),

    /** As `answer`, for the next such request only. */
    answerOnce: (target: Target, status: number, body?: unknown) =>
      replies.add({ target, once: true, effect: { status, body } }),

    /** Lets answers take this long, until the returned function is called. */
    slow: (target: Target, ms: number) =>
      delays.add({ target, once: false, effect: () => sleep(ms, undefined, { ref: false }) }),

    /** The next such request takes effect when it has `arrived`; its answer waits for `release`. */
    hold(target: Target) {
      const [arrival, release] = [createSignal(), createSignal()];
      const effect = () => {
        arrival.fire();
        return release.fired;
      };
      delays.add({ target, once: true, effect });
      return { arrived: arrival.fired, release: release.fire };
    },
  };

  return { serve, controls };
}
