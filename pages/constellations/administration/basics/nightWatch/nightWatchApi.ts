// What those who keep order in a constellation ask of the server, and what the people whom they have
// banned do. None of it throws.
import {
  type AppealRule,
  type BanWindow,
  banAppeal,
  modLogEntry,
  myBan,
  nightWatchDashboard,
  raidJoiner,
  type SafetySettings,
  safetyState,
} from "../../../../../bridge/records/constellations/NightWatch";
import { flag, ifList, listOf, nothing, or, shape, wholeText } from "../../../../../bridge/shape";
import { fresh } from "../../../basics/client";
import { ask, queryOf } from "../../../basics/request";

export interface LogQuery {
  /** One of `MOD_LOG_FILTERS`. */
  filter: string;
  days: number;
  /** The id of a moderator, "automod" or "safety"; null for everybody. */
  actor: string | null;
  /** As it was typed. */
  q: string;
  /** The time of the oldest entry that is known. */
  before?: string;
}

interface BanOptions {
  reason?: string;
  appeals: AppealRule;
  deleteWindow: BanWindow;
}

const queryFor = ({ filter, days, actor, q, before }: LogQuery) =>
  queryOf({ filter, days: `${days}`, actor, q: q.trim(), before });

const appealText = (reply: string) => reply.trim() || null;

export const nightWatchApi = {
  dashboard: (id: string) => ask(nightWatchDashboard, "GET", `/${id}/watch`),

  /** The newest first. */
  log: (id: string, query: LogQuery) =>
    ask(
      shape({ entries: ifList(listOf(modLogEntry)), hasMore: or(flag, false) }),
      "GET",
      `/${id}/modlog${queryFor(query)}`,
    ),
  exportLog: (id: string, query: LogQuery) =>
    ask(shape({ csv: wholeText }), "GET", `/${id}/modlog/export${queryFor(query)}`),
  undo: (id: string, entryId: string) => ask(nothing, "POST", `/${id}/modlog/${entryId}/undo`),

  safety: (id: string) => ask(safetyState, "GET", `/${id}/safety`),
  /** Takes only what changes. */
  setSafety: (id: string, changes: Partial<SafetySettings>) =>
    ask(shape({ safety: safetyState.fields.safety }), "PUT", `/${id}/safety`, changes),

  pauseJoins: (id: string, minutes: number) =>
    ask(nothing, "POST", `/${id}/joins/pause`, { minutes }),
  reopenJoins: (id: string) => ask(nothing, "DELETE", `/${id}/joins/pause`),
  raidJoiners: (id: string) =>
    ask(shape({ joiners: ifList(listOf(raidJoiner)) }), "GET", `/${id}/raid/joiners`),
  /** Lets all of them talk. */
  raidClear: (id: string) => ask(nothing, "POST", `/${id}/raid/clear`, {}),
  raidKick: (id: string, userIds: readonly string[]) =>
    ask(nothing, "POST", `/${id}/raid/kick`, { userIds }),

  assign: (id: string, reportId: string) =>
    ask(nothing, "POST", `/${id}/reports/${reportId}/assign`),
  resolve: (
    id: string,
    reportId: string,
    decision: { action: "delete" | "dismiss" } | { action: "delete_timeout"; length: "1h" },
  ) => ask(nothing, "POST", `/${id}/reports/${reportId}/resolve`, decision),
  keepHidden: (id: string, heldId: string) => ask(nothing, "POST", `/${id}/held/${heldId}/keep`),
  letThrough: (id: string, heldId: string) =>
    ask(nothing, "POST", `/${id}/automod/held/${heldId}/release`),

  appeals: (id: string, status: "open" | "all") =>
    ask(shape({ appeals: ifList(listOf(banAppeal)) }), "GET", `/${id}/appeals?status=${status}`),
  decide: (id: string, appealId: string, decision: "accept" | "deny", reply: string) =>
    ask(nothing, "POST", `/${id}/appeals/${appealId}`, { decision, reply: appealText(reply) }),
  /** Answers the constellation as it has become. */
  ban: (id: string, userId: string, { reason = "", ...options }: BanOptions) =>
    ask(fresh, "POST", `/${id}/members/${userId}/ban`, {
      ...options,
      ...(reason.trim() && { reason: reason.trim() }),
    }),

  myBans: () => ask(shape({ bans: ifList(listOf(myBan)) }), "GET", "/bans/mine"),
  appeal: (id: string, text: string) => ask(nothing, "POST", `/${id}/appeal`, { body: text }),
};
