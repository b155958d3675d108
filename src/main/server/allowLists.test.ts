/*
 * Checks, group by group, which combinations of method, path and body a page may send on to the
 * server. A table gives each group a home path that takes a POST, its longest body, and request
 * lines on both sides of its limits. One test sends what the lists allow and compares what
 * arrives. The other sends the refused lines, ways to bend the home path, and odd methods and
 * bodies. A new group needs only a new row, as long as its home accepts POST.
 */
import { describe, test } from "vitest";
import {
  type Call,
  ID,
  letters,
  OTHER_ID,
  type Sent,
  startOperations,
} from "../../../tests/host/operations";

/**
 * The tool patterns take a chat only by a full UUID, so ID has to be one. A word in its place, as
 * in "/conversations/constructor/pins", is refused.
 */
const CHAT = `/conversations/${ID}`;

/**
 * The letter counts sit exactly on the limits. "/emoji/" has 7 characters, so 293 letters make the
 * 300 allowed before a query, and 294 are refused with or without one. With "?q=" and 1697 letters
 * the whole comes to 2000, the most for path and query together, while "/emoji?q=" and 1992
 * letters make 2001. In the same way 10 + 390 gives 400 for campfire and 16 + 184 gives 200 for
 * apps. A change to a limit in allowLists.ts has to move these numbers too.
 */
const FAMILIES = [
  {
    group: "constellations",
    home: "/constellations/c",
    longestBody: 20_000,
    allowed: [
      "GET /constellations",
      "PUT /constellations/",
      "POST /games/a_B-1/x/",
      "DELETE /emoji/e?q=a+b%2F.&n=1",
      `GET /emoji/${letters(293)}`,
      `GET /emoji/${letters(293)}?q=${letters(1697)}`,
    ],
    refused: [
      "GET /constellations/a.b",
      "GET /constellations?a=1,2",
      "GET /constellations?at=1:2",
      "GET /gamesx",
      "GET /campfire/c",
      `GET /emoji/${letters(294)}`,
      `GET /emoji/${letters(294)}?q=a`,
      `GET /emoji?q=${letters(1992)}`,
    ],
  },
  {
    group: "campfire",
    home: "/campfire/c",
    longestBody: 520_000,
    allowed: [
      "PUT /campfire/c/",
      "GET /campfire/c?a=1,2&at=1:2",
      `DELETE /campfire/files/${ID}`,
      `GET /campfire/${letters(390)}`,
    ],
    refused: [
      "GET /campfire",
      "GET /campfire/",
      `GET /campfire/files/${ID}`,
      "GET /constellations",
      `GET /campfire/${letters(391)}`,
    ],
  },
  {
    group: "apps",
    home: "/developer/apps",
    longestBody: 10_000,
    allowed: [
      "GET /account/connected-apps",
      "DELETE /account/game-links/g",
      `PATCH /developer/apps/${letters(184)}`,
    ],
    refused: [
      "PUT /developer/apps",
      "GET /developer/apps/",
      "GET /developer/apps?a=1",
      "DELETE /account",
      "GET /developer",
      `GET /developer/apps/${letters(185)}`,
    ],
  },
  {
    group: "tools",
    home: "/account/quiet-hours",
    longestBody: 20_000,
    allowed: [
      ...["", "/start", "/confirm", "/off", "/remove-phone", "/backup-codes"].map(
        (step) => `POST /account/two-step${step}`,
      ),
      "GET /conversations/scheduled",
      ...["pins", "unread", "scheduled", "clear", "clear/undo"].map(
        (tool) => `POST ${CHAT}/${tool}`,
      ),
      `PATCH ${CHAT}/scheduled/${OTHER_ID}`,
      `POST ${CHAT}/scheduled/${OTHER_ID}/send`,
      `PUT ${CHAT}/messages/${OTHER_ID}/pin`,
      ...["", "/friends-live", "/kick", "/twitch/start", "/steam/start", "/steam/sync"].map(
        (rest) => `GET /connections${rest}`,
      ),
      `DELETE /connections/muted-live/${ID}`,
    ],
    refused: [
      "GET /account/two-step/",
      "GET /account/Two-Step",
      "GET /connections?a=1",
      `GET /conversations/scheduled/${ID}`,
      "GET /conversations/constructor/pins",
      `DELETE ${CHAT}/messages/${ID}`,
      "POST /connections/steam/sync/start",
      "POST /connections/twitch/sync",
      "GET /connections/constructor",
      "GET /connections/__proto__",
    ],
  },
];

/** Ways to take the token from an allowed path to "/account", or to another host. */
const escapesFrom = (home: string) => [
  ...[
    "/..",
    "/../../account",
    "/.",
    "/%2e%2e/account",
    "%2F..%2Faccount",
    "//account",
    "\\..\\account",
    "/.\t./account",
    "\n",
    "#",
    "?/../account",
    ";a",
    "/é",
  ].map((tail) => home + tail),
  ...[
    "/",
    "/account/..",
    "/account?",
    "@evil.test",
    ".evil.test",
    "https://evil.test",
    " ",
    "\n",
  ].map((head) => head + home),
  ...[
    "",
    "/",
    "constructor",
    "__proto__",
    "/constructor",
    "/__proto__",
    home.slice(1),
    home.toUpperCase(),
  ],
  [home],
  undefined,
];

/**
 * An array around one text, so that its JSON has exactly the wanted length: for 20,000 the
 * brackets and quotes take 4 characters and the letters 19,996.
 */
const bodyOf = (chars: number) => [letters(chars - '[""]'.length)];
/**
 * Splits at spaces, so "GET /emoji" becomes method and path. A path that holds a space can't be
 * written as a line, which is why the escapes are passed on as whole paths.
 */
const callOf = (line: string): Call => ["request", ...line.split(" ")];

describe.each(FAMILIES)("$group", ({ group, home, longestBody, allowed, refused }) => {
  // A null body counts as none and reaches the server as no body at all, while the longest allowed
  // body must arrive whole.
  test("what is on the list reaches the server unchanged", async () => {
    const { expectSent } = await startOperations(group);
    await expectSent([
      ...allowed.map((line): Sent => [callOf(line), line]),
      [["request", "POST", home, null], `POST ${home}`],
      [["request", "POST", home, { a: 1 }], `POST ${home}`, { a: 1 }],
      [["request", "POST", home, bodyOf(longestBody)], `POST ${home}`, bodyOf(longestBody)],
    ]);
  });

  test("no other path, method or body does", async () => {
    const { expectRefused } = await startOperations(group);
    // Methods are compared exactly, so "get" fails. "constructor" and "__proto__" would be found
    // by a plain object lookup, and ["GET"] would turn into "GET" if it were used as a key.
    const methods = [
      "get",
      "HEAD",
      "OPTIONS",
      "CONNECT",
      "constructor",
      "__proto__",
      ["GET"],
      null,
    ];
    // Only null and undefined count as no body, so the falsy 0 and false are refused like any
    // other plain value. JSON.stringify throws on the bigint, which has to end in a refusal too.
    // The last body is one character over the limit.
    const bodies = ["text", 0, false, { big: 1n }, bodyOf(longestBody + 1)];
    // The GET at the end fails for its body alone: even an empty object is too much for a GET.
    await expectRefused([
      ...refused.map(callOf),
      ...escapesFrom(home).map((path): Call => ["request", "POST", path]),
      ...methods.map((method): Call => ["request", method, home]),
      ...bodies.map((body): Call => ["request", "POST", home, body]),
      ["request", "GET", home, {}],
    ]);
  });
});
