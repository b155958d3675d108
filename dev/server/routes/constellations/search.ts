/*
 * Reads search filters from the query string and hands them to `searchConstellation`, with the
 * cursor kept apart from them.
 */
import { SEARCH_HAS } from "../../../../pages/constellations/basics/choices";
import type { Route } from "../../http/route";
import { api } from "../../http/signedIn";
import { searchConstellation } from "../../world/constellations/search";
import { constellationIn } from "./constellation";

/** What was said in a constellation. */
export const search: Route[] = [
  api("GET /constellations/:id/search", (call) => {
    const { world, me, query } = call;
    // Absent filters become null. An unknown `has` does too, so it drops that filter instead of
    // refusing the search.
    const filters = {
      q: query.get("q") ?? "",
      from: query.get("from"),
      in: query.get("in"),
      has: SEARCH_HAS.find((choice) => choice === query.get("has")) ?? null,
      before: query.get("before"),
    };
    return searchConstellation(world, me, constellationIn(call), filters, query.get("cursor"));
  }),
];
