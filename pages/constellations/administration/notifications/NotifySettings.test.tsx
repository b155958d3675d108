import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ConstellationDetail } from "../../../../bridge/records/constellations/ConstellationDetail";
import { aConstellation, aNebula, aRole } from "../../../../tests/constellationRecords";
import { openIn } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { field, flip, isShown, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { rolesLine } from "./Mentions";
import { NotifySettings } from "./NotifySettings";

const { me } = aConstellation();
/**
 * One nebula for each case of the list: a voice one that must stay out despite its own level, one
 * that follows the constellation, and one that differs.
 */
const POND = aConstellation({
  nebulas: [
    aNebula({ id: "reeds", name: "Reeds", kind: "voice", notify: "all" }),
    aNebula({ id: "eggs", name: "eggs", kind: "forum" }),
    aNebula({ id: "newts", name: "newts", notify: "none" }),
  ],
});
const REFUSED = { ok: false, error: "unreachable", message: "No line." } as const;

const open = (changes: Partial<ConstellationDetail["me"]> = {}) =>
  openIn(<NotifySettings onClose={vi.fn()} />, { ...POND, me: { ...me, ...changes } });

/**
 * The position of the checked radio: 0 for all, 1 for mentions, 2 for none, and -1 if none is
 * checked.
 */
const level = () =>
  screen.getAllByRole<HTMLInputElement>("radio").findIndex(({ checked }) => checked);
const choose = (name: RegExp) => settle(() => fireEvent.click(screen.getByRole("radio", { name })));
const pick = (label: string, value: string) =>
  settle(() => fireEvent.change(field(label), { target: { value } }));
/**
 * Keeps only PUT requests and drops the first three pieces of the path, which leaves "notify" or
 * "nebulas/eggs/notify" beside the body.
 */
const sent = () =>
  host
    .calls("constellations.request")
    .flatMap(([method, path, body]) =>
      method === "PUT" ? [[String(path).split("/").slice(3).join("/"), body]] : [],
    );

beforeEach(() => void signIn());

test("a refused level goes back, unless it was changed again", async () => {
  await open();
  const refuse = host.holds("constellations.request");
  await choose(/^Nothing/);
  expect(level()).toBe(2);
  await choose(/^Only/);
  // Set before the first refusal is let through, so that the second change is still unanswered
  // when the level is checked.
  const answer = host.holds("constellations.request");
  await refuse(REFUSED);
  // The first refusal must not undo the newer choice: mentions, at 1, stays.
  expect([level(), sent()]).toEqual([
    1,
    [
      ["notify", { level: "none" }],
      ["notify", { level: "mentions" }],
    ],
  ]);
  await answer(REFUSED);
  // With both refused, it returns to the level from before the first choice, not to the refused
  // "none".
  expect(level()).toBe(0);
});

test("each control sends its one field, and a mute is told in words", async () => {
  await open({
    notifications: { ...me.notifications, mutedUntil: "2025-01-01T00:00:00.000Z" },
  });
  host.holds("constellations.request");
  // A mute whose end has passed counts as no mute, though the preference still holds its time.
  expect([isShown("Unmute"), isShown(/^No sounds/)]).toEqual([false, true]);
  await pick("Mute Pond Watch", "forever");
  expect(isShown("Muted until you unmute it. @mentions of you still get through.")).toBe(true);
  await flip("Ignore role mentions");
  await flip("Trails and signals I follow");
  expect(sent()).toEqual([
    ["notify", { mute: "forever" }],
    ["notify", { ignoreRoles: true }],
    ["notify", { followAlerts: false }],
  ]);
});

test("a nebula that is picked becomes louder, or quieter, until it follows again", async () => {
  await open({ notify: "none" });
  const rows = () =>
    screen.queryAllByRole("listitem").map((row) => row.querySelector("span")?.textContent);
  // "newts" is listed although its level equals the constellation's: having a level of its own is
  // what counts.
  expect(rows()).toEqual(["newts"]);
  host.holds("constellations.request");
  await press("+ Pick a nebula");
  expect(document.activeElement).toBe(field("Pick a nebula"));
  await pick("Pick a nebula", "eggs");
  // The whole constellation is at "none", so the picked nebula gets "all". It was the last one
  // left to pick, so the button is gone.
  expect([rows(), screen.queryByRole("button", { name: "+ Pick a nebula" })]).toEqual([
    ["eggs (star chart)", "newts"],
    null,
  ]);
  await press("Use Pond Watch’s setting for newts");
  expect([rows(), sent()]).toEqual([
    ["eggs (star chart)"],
    [
      ["nebulas/eggs/notify", { level: "all" }],
      ["nebulas/newts/notify", { level: null }],
    ],
  ]);
});

test.each([
  [[], "Mentions of your roles don’t notify you"],
  [["Frog"], "@Frog… don’t notify you"],
  [["Frog", "Newt", "Toad"], "@Frog, @Newt… don’t notify you"],
])("with the roles %j it reads %j", (names, line) => {
  const roles = names.map((name) => aRole({ name, kind: "custom", mentionable: true }));
  // The owner role is passed in each case but appears in no line. Only the `mentionable` filter
  // can drop it, as its kind is not "member".
  expect(rolesLine({ roles: [aRole({ name: "Owner", kind: "owner" }), ...roles] })).toBe(line);
});
