/*
 * Shows the log of moderation, exports it as CSV and undoes single entries. Showing and exporting
 * both read through entriesIn, so they take the same filters; only the listing is cut to a page.
 */
import {
  MOD_LOG_DAYS,
  MOD_LOG_FILTERS,
} from "../../../../pages/constellations/administration/basics/nightWatch/choices";
import type { Route } from "../../http/route";
import { api, type Call } from "../../http/signedIn";
import { csvOf, logFor, undoNote } from "../../world/constellations/nightWatch/log";
import { invalid } from "../../world/refusal";
import { constellationIn, onConstellation } from "./constellation";

const PAGE = 50;

type Asked = Pick<Call, "world" | "me" | "query"> & { params: { id: string } };

function entriesIn(call: Asked) {
  const { world, me, query } = call;
  // An unknown or missing filter finds nothing and is refused below.
  const filter = MOD_LOG_FILTERS.find(({ id }) => id === query.get("filter"))?.id;
  // The query holds text, so the choices are compared as text, but the value passed on keeps the
  // type it has in the list.
  const days = MOD_LOG_DAYS.find(({ value }) => `${value}` === query.get("days"))?.value;
  if (!filter || !days) throw invalid("That's no way to look through the log.");
  return logFor(world, me, constellationIn(call), {
    filter,
    days,
    actor: query.get("actor"),
    q: query.get("q") ?? "",
    before: query.get("before") ?? undefined,
  });
}

/** What those who keep order have done. */
export const modLog: Route[] = [
  api("GET /constellations/:id/modlog", (call) => {
    const entries = entriesIn(call);
    // 51 entries give 50 and hasMore true; exactly 50 give hasMore false.
    return { entries: entries.slice(0, PAGE), hasMore: entries.length > PAGE };
  }),
  api("GET /constellations/:id/modlog/export", (call) => ({ csv: csvOf(entriesIn(call)) })),
  api("POST /constellations/:id/modlog/:entryId/undo", (call) =>
    undoNote(...onConstellation(call), call.params.entryId),
  ),
];
