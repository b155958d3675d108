// What has failed is tried again by itself, less and less often.
import type { ApiFailure } from "../../../bridge/records/ApiResult";
import { perSession } from "./session";

export const FIRST_PAUSE_MS = 2500;
const PAUSE_MAX_MS = 40_000;

/** Once another try has failed. */
export const longerPause = (ms: number) => Math.min(2 * ms, PAUSE_MAX_MS);

const pauses = perSession((ended) => {
  const last = new Map<string, { ms: number; timer: ReturnType<typeof setTimeout> }>();
  ended.addEventListener("abort", () => {
    for (const { timer } of last.values()) clearTimeout(timer);
  });
  return last;
});

/** Whether the same call may work later. */
export const mayPass = ({ error }: ApiFailure) =>
  error === "unreachable" || error === "server_error" || error === "too_many_requests";

/** One at a time for each name. Only tries of its own make the pause before the next one longer. */
export function tryLater(name: string, again: () => unknown): void {
  const { ms = FIRST_PAUSE_MS, timer } = pauses().get(name) ?? {};
  clearTimeout(timer);
  const next = {
    ms,
    timer: setTimeout(() => {
      next.ms = longerPause(ms);
      again();
    }, ms),
  };
  pauses().set(name, next);
}
