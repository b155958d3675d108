/*
 * Checks how an API key is put into words, then drives the integrations page as a person would,
 * against a host whose answers the tests control. The page tests open the settings of `pond`, fill
 * in a sheet, and often hold the call back, so that the sheet can be closed or the user changed
 * before the answer comes. What went out is read from the host's list of calls, what came back
 * from the screen. The order of steps inside a test is therefore the thing tested: holding,
 * closing and answering can't be swapped freely.
 */
import { cleanup, fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ApiKey } from "../../../../bridge/records/constellations/Integrations";
import { aConstellation, aNebula, aRole } from "../../../../tests/constellationRecords";
import { openSettingsAt } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, field, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aFriend, aUser } from "../../../../tests/records";
import { clearTheWay } from "../../../foundation/layers/ways";
import { useToast } from "../../../foundation/toast";
import { closeSettings, openSettings } from "../../basics/settings";
import { abilityTexts, pastText, roleText, usedAgo } from "./words";

/**
 * Midday in UTC, so that the day is still March 3 in local time zones from UTC-12 to UTC+11.
 */
const NOON = "2025-03-03T12:00:00.000Z";
const general = aNebula();
const { me } = aConstellation();
/**
 * The id doubles as the name, so "Keeper" can be used both as a `roleId` and as the label looked
 * for on the screen.
 */
const role = (id: string, position: number, changes = {}) =>
  aRole({ id, name: id, kind: "custom", position, ...changes });
/**
 * My rank is 5, so Keeper at 5 is not below me and can't be given, while Helper at 3 can. Frog
 * person at 4 is low enough but is left out for being self-assigned. Reeds is a voice nebula,
 * which the chips for posting must not offer.
 */
const pond = aConstellation({
  me: { ...me, permissions: ["manageConstellation"], rank: 5 },
  nebulas: [general, aNebula({ id: "reeds", name: "Reeds", kind: "voice" })],
  roles: [
    aRole({ id: "owner", name: "Owner", kind: "owner", position: 9 }),
    ...[role("Keeper", 5), role("Frog person", 4, { selfAssign: true }), role("Helper", 3)],
    aRole(),
  ],
});

/**
 * `changes` is spread last and wins over the defaults, which describe a key with no role, no
 * permissions and no use so far.
 */
const aKey = (changes: Partial<ApiKey> = {}): ApiKey => ({
  ...{ id: "key", name: "Newt Door", roleId: null, prefix: "nimbro_ab", scopes: [] },
  ...{ postNebulaIds: [], readNebulaIds: [], allowedIps: [] },
  ...{ createdBy: null, createdAt: NOON, lastUsedAt: null, expiresAt: null },
  ...changes,
});

// The pairs sit on both sides of each step: 59 and 60 seconds, 3599 and 3600. Minutes are rounded
// down, so 3599 seconds give 59 min, and a full day gives the date instead.
test.each([
  [null, "never used"],
  [59, "used just now"],
  [60, "used 1 min ago"],
  [3599, "used 59 min ago"],
  [3600, "used 1 h ago"],
  [86_400, "used Mar 3"],
])("%s seconds after its last use, a key reads %j", (seconds, text) => {
  // The key's last use stays at `NOON` and the clock moves: 60 seconds make `now` 60,000 ms later.
  // For null the clock doesn't matter.
  const now = Date.parse(NOON) + (seconds ?? 0) * 1000;
  expect(usedAgo(seconds === null ? null : NOON, now)).toBe(text);
});

test("a card tells what a bot may do, also where that has gone", () => {
  const write = { scopes: ["messages:write", "unheard:of"] };
  const allowedIps = ["203.0.113.24", "::1"];
  // `pastText` can be given 0 as the time here, since a key that was never used is worded without
  // looking at the clock. The ids "gone" stand in no list of `pond`, so they get the general words
  // "a role" and "#nebula".
  expect([
    abilityTexts(aKey({ allowedIps }), pond),
    abilityTexts(aKey(write), pond),
    abilityTexts(aKey({ ...write, postNebulaIds: [general.id, "gone"] }), pond)[0],
    [null, "Helper", "gone"].map((roleId) => roleText(aKey({ roleId }), pond)),
    pastText(aKey(), 0),
    pastText(aKey({ createdBy: aFriend(), expiresAt: NOON }), 0),
  ]).toEqual([
    ["No permissions yet", "Only from 203.0.113.24, ::1"],
    ["Post in nebulas you pick", "unheard:of"],
    "Post in #general, #nebula",
    ["role Member", "role Helper", "role a role"],
    "made Mar 3 · never used",
    `made by ${aFriend().displayName} Mar 3 · never used · stops 3/3/2025`,
  ]);
});

/** What the server says to whatever it is asked. */
const answer = (keys: ApiKey[], secret = "") => ok({ keys, hooks: [], items: [], secret });
/**
 * Leaves out the loading of lists, so a test compares just the changes, each as its method and
 * body.
 */
const sent = () =>
  host
    .calls("constellations.request")
    .flatMap(([method, , body]) => (method === "GET" ? [] : [[method, body]]));
const loads = () => host.calls("constellations.request").filter(([method]) => method === "GET");

/**
 * The answer with the keys is set once the settings are open, so the page is left for Invites and
 * entered again to load it.
 */
async function open(...keys: ApiKey[]) {
  await openSettingsAt("integrations", pond);
  host.answers("constellations.request", answer(keys));
  await press("Invites");
  await press("Integrations");
}

/** Sends the form for a new key. The server's answer comes when the test gives it. */
async function make(name: string) {
  await press("+ New API key");
  await type("Bot name (shows in chats)", name);
  await type("Your Nimbro password, to confirm", "glow-on-1");
  // Held only now, when the form is filled in, so that the call kept waiting is the one that "Make
  // key" sends.
  const give = host.holds("constellations.request");
  await press("Make key");
  return give;
}

/**
 * One digit at the end is what marks a secret in these tests. The prefix "nimbro_ab" on a key's
 * card doesn't match.
 */
const secrets = () => screen.queryAllByText(/^nimbro_\d$/).map(({ textContent }) => textContent);
const pressEscape = () =>
  settle(() => fireEvent.keyDown(document.activeElement ?? document.body, { key: "Escape" }));

beforeEach(() => {
  signIn();
  // Copying is refused in these tests. The stub replaces the whole `navigator`, so nothing else of
  // it can be read.
  vi.stubGlobal("navigator", { clipboard: { writeText: () => Promise.reject(new Error()) } });
});

test("an edit sends all that the form can't show as it was", async () => {
  const hidden = { roleId: "Keeper", scopes: ["messages:write"], postNebulaIds: ["unseen"] };
  await open(aKey({ ...hidden, allowedIps: ["203.0.113.24"] }));
  await press("Edit Newt Door");
  const roles = [...screen.getByLabelText<HTMLSelectElement>("Bot's role").options];
  // Keeper is the key's role but not mine to give, so it is listed last and disabled: it can stay,
  // but not be picked anew.
  expect(roles.map(({ text, disabled }) => [text, disabled])).toEqual([
    ["Member only", false],
    ["Helper", false],
    ["Keeper", true],
  ]);
  expect([screen.queryByLabelText("Stops working"), isShown("#Reeds")]).toEqual([null, false]);
  // The nebula is picked while posting is still ticked. Unticking it next must empty `scopes` yet
  // keep both nebula ids, the unseen one included.
  await press("#general");
  await settle(() => fireEvent.click(screen.getByRole("checkbox", { name: /^Post in/ })));
  // Commas, tabs and line breaks all part addresses, and the empty pieces between them are
  // dropped, which leaves two.
  await type("Only from these addresses (optional)", "203.0.113.24,,\t::1\n ");
  await type("Your Nimbro password, to confirm", "glow-on-1");
  await press("Save");
  const postNebulaIds = ["unseen", general.id];
  const fields = { ...hidden, scopes: [], postNebulaIds, allowedIps: ["203.0.113.24", "::1"] };
  expect(sent()).toEqual([
    ["PATCH", { ...fields, name: "Newt Door", readNebulaIds: [], password: "glow-on-1" }],
  ]);
  expect(screen.queryByLabelText("Bot's role")).toBeNull();
});

// Both forms are closed while their calls are out, and a third is being filled in when the answers
// come.
test("new keys come one after the other, over what is typed by then, and nothing leads past them", async () => {
  await open();
  const giveFirst = await make("Newt Door");
  await pressEscape();
  const giveSecond = await make("Toad Door");
  await pressEscape();
  await press("+ New API key");
  await type("Bot name (shows in chats)", "Frog Door");
  const before = loads().length;
  // This is for the reload that follows a new key. The two held calls get answers of their own,
  // each with its secret.
  host.answers("constellations.request", answer([aKey()]));
  await giveFirst(answer([], "nimbro_1"));
  await giveSecond(answer([], "nimbro_2"));
  expect([secrets(), loads().length > before, isShown("Newt Door")]).toEqual([
    ["nimbro_1"],
    true,
    true,
  ]);

  await press("Copy");
  expect(isShown("Copied")).toBe(false);
  await pressEscape();
  // Somebody wants to leave while two secrets wait. Confirming the first must not let them go yet,
  // because the second then lies in the way: `leave` has still not been called.
  const leave = vi.fn();
  await settle(() => clearTheWay(leave));
  await press("I've copied it");
  expect([secrets(), leave.mock.calls.length]).toEqual([["nimbro_2"], 0]);
  await press("I've copied it");
  // With both secrets confirmed, the form below still holds the name typed before they came.
  expect([secrets(), field("Bot name (shows in chats)").value]).toEqual([[], "Frog Door"]);
});

test("a key whose call is out rests, though its question has been closed", async () => {
  await open(aKey(), aKey({ id: "other", name: "Toad Door" }));
  await press("Delete Newt Door");
  const give = host.holds("constellations.request");
  await press("Delete");
  await pressEscape();
  // The question is closed but its call is still out, so the buttons of that key rest, and those
  // of the other key don't.
  expect([button("Reset key of Newt Door").disabled, button("Edit Toad Door").disabled]).toEqual([
    true,
    false,
  ]);
  // Opened before the deletion is answered: the late success may remove the deleted key's card,
  // but must not close this sheet.
  await press("Edit Toad Door");
  host.answers("constellations.request", answer([aKey({ id: "other", name: "Toad Door" })]));
  await give({ ok: true, data: null });
  expect([isShown("Newt Door"), isShown("Edit Toad Door")]).toEqual([false, true]);
});

test("a key that comes too late is shown to nobody, and the next person meets nothing of the last", async () => {
  await open(aKey());
  const giveClosed = await make("Toad Door");
  await settle(closeSettings);
  // The settings are closed by now, so the secret must not wait for whoever opens them next. The
  // key itself does show in the list.
  await giveClosed(answer([aKey()], "nimbro_1"));
  await settle(() => openSettings(pond.id, "integrations"));
  expect([secrets(), isShown("Newt Door")]).toEqual([[], true]);

  const giveLate = await make("Toad Door");
  cleanup();
  signIn(aUser({ id: "next", username: "next" }));
  await openSettingsAt("invites", pond);
  // The next person's own list is held back, so if "Newt Door" showed up, it could only come from
  // the late answer to the last person.
  host.holds("constellations.request");
  await press("Integrations");
  await giveLate(answer([aKey()], "nimbro_2"));
  expect([secrets(), isShown("Newt Door"), useToast.getState().toast]).toEqual([[], false, null]);
});
