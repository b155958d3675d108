// Those who are banned from a constellation and ask to come back.
import type { User } from "../../../../../bridge/records/User";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { pageCopy } from "../../basics/pageCopy";

const listOf = (status: "open" | "all") =>
  pageCopy(`${status} appeals`, (id) => nightWatchApi.appeals(id, status), "nightwatch:changed");

export const waiting = listOf("open");
export const all = listOf("all");

export interface Decision {
  decision: "accept" | "deny";
  reply: string;
  by: User;
}

/** From then on no answer to an older question opens the appeal again. */
export function hearDecision(
  constellationId: string,
  appealId: string,
  { decision, reply, by }: Decision,
): void {
  const decided = {
    status: decision === "accept" ? "accepted" : "denied",
    reply: reply.trim() || null,
    decidedBy: by,
  } as const;
  for (const { of } of [waiting, all])
    of(constellationId).hear(
      (old) =>
        old && {
          appeals: old.appeals.map((each) =>
            each.id === appealId ? { ...each, ...decided } : each,
          ),
        },
    );
}
