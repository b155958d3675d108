/*
 * Runs the watch operations against a test server and compares the requests that arrive with a
 * table, then feeds in arguments that must produce none.
 */
import { expect, test } from "vitest";
import { type Call, ID, letters, startOperations } from "../../../tests/host/operations";

const WATCH = `/calls/${ID}/watch`;
const TWO_DAYS = 172_800;

test("each operation makes its request, or none with a bad argument", async () => {
  const { call, server, expectSent, expectRefused } = await startOperations("watch");
  expect(await call("playerUrl")).toBe(`${server.origin}/watch/player`);
  // The preview link ends in half of a surrogate pair, which has to arrive as the encoded
  // replacement character `%EF%BF%BD`. Arguments left out, such as `control` for `start`, are
  // missing from the expected body.
  await expectSent([
    [["get", ID], `GET ${WATCH}?sites=2`],
    [["preview", "a/b?c&d\ud83d"], "GET /calls/watch/preview?sites=2&link=a%2Fb%3Fc%26d%EF%BF%BD"],
    [["start", ID, "a"], `POST ${WATCH}?sites=2`, { link: "a" }],
    [["start", ID, "a", "starter"], `POST ${WATCH}?sites=2`, { link: "a", control: "starter" }],
    [["control", ID, "play"], `POST ${WATCH}/control?sites=2`, { action: "play" }],
    [
      ["control", ID, "seek", TWO_DAYS],
      `POST ${WATCH}/control?sites=2`,
      { action: "seek", to: TWO_DAYS },
    ],
    [["settings", ID, "everyone"], `POST ${WATCH}/settings?sites=2`, { control: "everyone" }],
    [
      ["report", ID, "c:ab", 0, "Hi"],
      `POST ${WATCH}/report`,
      { videoId: "c:ab", durationSec: 0, title: "Hi" },
    ],
    [["react", ID, "fire"], `POST ${WATCH}/react`, { reaction: "fire" }],
    [["stop", ID], `DELETE ${WATCH}?sites=2`],
  ]);
  // Several values sit just past a limit: seeking to two days passes above, one second more does
  // not. `null` does not count as leaving an argument out, so `start` refuses it where nothing at
  // all would do.
  await expectRefused([
    ["stop", ".."],
    ["preview", ""],
    ["start", ID, letters(501)],
    ["start", ID, "a", null],
    ["control", ID, "ended"],
    ...[TWO_DAYS + 1, -1, Infinity, null].map((to): Call => ["control", ID, "seek", to]),
    ["settings", ID],
    ...["abc", letters(41), "ab/cd", "ab.cd"].map((videoId): Call => ["report", ID, videoId, 1]),
    ["report", ID, "abcd"],
    ["report", ID, "abcd", 1, letters(301)],
    ["react", ID, "sad"],
  ]);
});
