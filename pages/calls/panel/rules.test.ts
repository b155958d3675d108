/*
 * Checks the rules of the call panel as plain functions, without rendering anything. Tables of
 * named cases feed arrange and titleOf, where each row states just what differs from a common
 * starting point. The countdown of a lone call is tried at the edges of its last minute.
 */
import { expect, test } from "vitest";
import type { Call } from "../../../bridge/records/Call";
import { aCall, aCurrentCall, aUser } from "../../../tests/records";
import type { CurrentCall } from "../basics/records";
import { arrange } from "./arrange";
import { soloCountdown } from "./top/solo";
import { titleOf } from "./top/title";

const TWO = ["me", "milo"];
const FOUR = ["me", "milo", "suki", "theo"];

/**
 * Each row holds a name, the changes to the defaults, and the layout and main person expected. The
 * rows pin down the order of the checks in arrange. For example, target "ada" isn't among the
 * four, so that check fails and the pin on "suki" decides: "pinned". With a video on, the same pin
 * loses to "watch", yet a focused screen still wins with "frame".
 */
const calls: [string, Partial<Parameters<typeof arrange>[0]>, string, string | null][] = [
  ["two people", { ids: TWO }, "side", null],
  ["two who like it large", { ids: TWO, duoLayout: "frame" }, "frame", "milo"],
  ["two, one of them pinned when there were more", { ids: TWO, focus: "milo" }, "side", null],
  ["more than two", { duoLayout: "frame" }, "grid", null],
  ["nobody else yet", { ids: ["me"], duoLayout: "frame" }, "grid", null],
  ["a pin", { focus: "suki" }, "pinned", "suki"],
  ["a pin on me", { focus: "me" }, "pinned", "me"],
  ["a pin on somebody who is rung", { focus: "suki", rung: ["suki"] }, "grid", null],
  ["a pin on somebody who has left", { focus: "ada" }, "grid", null],
  ["a full screen for one, over a pin", { target: "me", focus: "suki" }, "frame", "me"],
  ["a full screen for one of two", { ids: TWO, target: "me" }, "frame", "me"],
  ["a full screen for one who has left", { target: "ada", focus: "suki" }, "pinned", "suki"],

  ["two, one of whom shares a screen", { ids: TWO, shared: true }, "screen", null],
  ["a pin over a shared screen", { shared: true, focus: "suki" }, "pinned", "suki"],
  ["a screen that fills the call", { shared: true, focus: "screen" }, "frame", "screen"],
  ["a screen that filled the call", { focus: "screen" }, "grid", null],
  ["a full screen for a shared screen", { shared: true, target: "screen" }, "frame", "screen"],
  ["a full screen for a screen that has gone", { target: "screen" }, "grid", null],
  ["a video, over pin and screen", { watching: true, shared: true, focus: "suki" }, "watch", null],
  ["a screen over a video", { watching: true, shared: true, focus: "screen" }, "frame", "screen"],
  ["a full screen for one, over a video", { watching: true, target: "suki" }, "frame", "suki"],
];
test.each(calls)("the tiles of %s", (_, call, layout, main) => {
  const given = { ids: FOUR, rung: [], shared: false, watching: false, target: null, focus: null };
  // The row is spread last so that it overrides the defaults: four people, nobody rung, nothing
  // shared or watched, and side by side for two.
  expect(arrange({ ...given, duoLayout: "side", ...call })).toEqual({ layout, main });
});

const milo = aUser({ id: "milo", displayName: "Milo Fen" });
const suki = aUser({ id: "suki", displayName: "Suki Moss" });
const DIRECT = { kind: "dm", title: "Milo Fen", people: [milo] } as const;
const GROUP = { kind: "group", title: "Lantern club", people: [milo, suki] } as const;
const joined = (userId: string) => ({ userId, state: "joined", ringingUntil: null }) as const;
/**
 * An answered call. Its answeredAt is what the title hands on as since, from which a running time
 * can be shown.
 */
const talk = (changes: Partial<Call> = {}) =>
  aCall({ status: "ongoing", answeredAt: "2025-03-03T15:00:00.000Z", ...changes });

/**
 * Rows without a phase rely on the one that aCurrentCall fills in. In the group's talk two members
 * are joined and one is "out": the one who is out still counts towards the total, giving "2 of 3
 * joined". Its answeredAt is null, and so is since.
 */
const titles: [string, Partial<CurrentCall>, ReturnType<typeof titleOf>][] = [
  ["no record yet", { phase: "starting" }, { text: "Calling Milo…" }],
  [
    "a video call that rings",
    { phase: "ringing", video: true, call: aCall({ status: "ringing" }) },
    { text: "Video calling Milo…" },
  ],
  ["a group that is rung", { chat: GROUP, phase: "ringing" }, { text: "Calling Lantern club…" }],
  ["the way in", { phase: "connecting", call: talk() }, { text: "Connecting…" }],
  ["the way into a group's", { phase: "connecting", chat: GROUP }, { text: "Joining…" }],
  ["a dropped line", { phase: "reconnecting", call: talk() }, { text: "Reconnecting…" }],
  ["a talk", { call: talk() }, { text: "Milo Fen", since: "2025-03-03T15:00:00.000Z" }],
  [
    "a talk in a group",
    {
      chat: GROUP,
      call: talk({
        answeredAt: null,
        members: [joined("me"), joined("milo"), { ...joined("suki"), state: "out" }],
      }),
    },
    { text: "Lantern club", joined: "2 of 3 joined", since: null },
  ],
];
test.each(titles)("the title of %s", (_, changes, title) => {
  // A row without a chat is a direct call with Milo, and one without a call has no record yet.
  expect(titleOf(aCurrentCall({ chat: DIRECT, call: null, ...changes }))).toEqual(title);
});

test("a lone call counts its last minute down, and stays at its end", () => {
  const endsAt = "2025-03-03T15:07:00.000Z";
  // Each number is the time left in milliseconds, turned into a moment before the end. Parts of a
  // second round up: 59,001 still reads "1:00", 58,999 reads "0:59" and 1 reads "0:01". Above
  // 60,000 there is no countdown, and past the end it stays at "0:00".
  const left = [60_001, 60_000, 59_001, 58_999, 1, 0, -9000].map((ms) =>
    soloCountdown(endsAt, Date.parse(endsAt) - ms),
  );
  expect(left).toEqual([null, "1:00", "1:00", "0:59", "0:01", "0:00", "0:00"]);
  // No end, or one that can't be parsed as a date, gives no countdown instead of "NaN".
  expect([soloCountdown(null, 0), soloCountdown("soon", 0)]).toEqual([null, null]);
});
