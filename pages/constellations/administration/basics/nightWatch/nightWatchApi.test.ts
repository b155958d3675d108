/*
 * Checks the address at which the log is asked for: a blank search and a null actor stay out of
 * the query, the search text loses its outer blanks, and the rest is encoded, with a blank inside
 * as `+`.
 */
import { expect, test } from "vitest";
import { host } from "../../../../../tests/pages/host";
import { type LogQuery, nightWatchApi } from "./nightWatchApi";

const ALL = { filter: "all", days: 30, actor: null, q: "" };

test.each<[Partial<LogQuery>, string]>([
  [{ q: "  " }, "filter=all&days=30"],
  [
    { actor: "automod", q: " two *spoons* #1 ", before: "2025-03-07T12:00:00.000Z" },
    "filter=all&days=30&actor=automod&q=two+%2Aspoons%2A+%231&before=2025-03-07T12%3A00%3A00.000Z",
  ],
])("the log is asked for by what is set: %o", async (changes, query) => {
  await nightWatchApi.log("pond", { ...ALL, ...changes });
  expect(host.calls("constellations.request")).toEqual([
    ["GET", `/constellations/pond/modlog?${query}`, null],
  ]);
});
