/*
 * Runs the whole members column against a host that answers with prepared records, and acts
 * through it as a person would, by names and labels. The tests follow a member from the row to the
 * card, its menu and the question before a kick, and from the search field to lists that the
 * server looks up. An answer has to be prepared before the step that sends its request. The
 * requests are then read back as method, path and body.
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type {
  ConstellationDetail,
  ConstellationMe,
} from "../../../../bridge/records/constellations/ConstellationDetail";
import { aConstellation, aMember, aRole } from "../../../../tests/constellationRecords";
import { openIn } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { field, isShown, press, type, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";
import { MembersColumn } from "./MembersColumn";

const me = { ...aUser(), bot: false, tool: false };
const milo = aMember({
  user: { ...aUser({ id: "milo", displayName: "Milo Okafor" }), bot: false, tool: false },
  status: "offline",
});
/**
 * Raid gets position 5 and Guide 4, so somebody of rank 5 may give Guide but not Raid. Staff
 * stands above both at 8, out of reach for a moderator of rank 8.
 */
const [raid, guide] = ["Raid", "Guide"].map((name, at) =>
  aRole({ id: name.toLowerCase(), name, kind: "custom", position: 5 - at }),
);
const staff = aRole({ id: "staff", name: "Staff", kind: "moderator", position: 8 });
const pond = aConstellation();
const roles = [...pond.roles.slice(0, 1), staff, raid, guide, aRole()] as typeof pond.roles;

/**
 * What is in `more` is spread last and wins over the roles and rights set before it.
 */
const open = (mine: Partial<ConstellationMe>, more: Partial<ConstellationDetail> = {}) =>
  openIn(<MembersColumn />, { ...pond, roles, me: { ...pond.me, ...mine }, ...more });

const row = (name: RegExp) => screen.getByRole("button", { name });
const pick = (name: RegExp) => settle(() => fireEvent.click(row(name)));
const choose = (name: string) => settle(() => fireEvent.click(screen.getByText(name)));
const entries = () =>
  [...screen.getByRole("menu").querySelectorAll("button")].map(({ textContent }) => textContent);
/**
 * Only the latest request counts, so this has to be read before another act sends one.
 */
const lastCall = () => host.calls("constellations.request").at(-1);

// The pause before a search is a timer, and with fake ones the tests pass it without waiting in
// real time.
beforeEach(() => {
  vi.useFakeTimers();
  signIn();
});

const LENGTHS = ["5 minutes", "1 hour", "1 day", "1 week"];

// Each case sets only my own rights and leaves Milo as he is. Permissions without a higher rank
// add nothing, a rank of 5 with manageRoles adds only the role below it, and the owner gets
// everything without a rank or permission being named. The order of the entries is checked too.
test.each<[string, Partial<ConstellationMe>, string[]]>([
  ["a plain member", {}, []],
  ["who ranks no higher", { permissions: ["timeoutKick", "ban", "manageRoles"] }, []],
  ["a moderator", { rank: 8, permissions: ["timeoutKick", "ban"] }, [...LENGTHS, "Kick Milo"]],
  ["who may give roles", { rank: 5, permissions: ["manageRoles"] }, ["Guide"]],
  ["the owner", { owner: true }, ["Staff", "Raid", "Guide", ...LENGTHS, "Kick Milo"]],
])("what %s may do with a member", async (_, mine, expected) => {
  await open(mine, { members: [milo] });
  await pick(/Milo/);
  await press("More");
  expect(entries()).toEqual(["View profile", ...expected]);
});

test("somebody who was looked for keeps each role, and goes from the list when kicked", async () => {
  const members = [aMember({ user: me })];
  const large = { members, membersPartial: true, memberCount: 1250 };
  const mine = { ...pond.me, rank: 8, permissions: ["manageRoles", "timeoutKick"] };
  const constellation = { ...pond, ...large, roles, me: mine };
  await open(mine, large);
  expect(isShown(/^Offline members \(1,249\)/)).toBe(true);

  host.answers("constellations.request", ok({ members: [milo], next: null }));
  await type("Find members", "mi");
  // As long as PAUSE_MS in useFound; any shorter and the search would not have been sent yet.
  await wait(250);
  // From here each answer brings a constellation in which Milo is not listed. What was done to him
  // can show only if the found list takes it in by itself.
  host.answers("constellations.request", ok({ constellation }));
  for (const role of ["Raid", "Guide"]) {
    await pick(/Milo/);
    await press("More");
    await choose(role);
    expect(screen.queryByRole("dialog")).toBeNull();
  }
  // The second request still holds "raid". It was built from Milo as the first change left him,
  // not as the search had found him.
  expect(lastCall()).toMatchObject(["PUT", /roles$/, { roleIds: ["raid", "guide"] }]);

  await pick(/Milo/);
  await press("More");
  await choose("1 hour");
  expect(row(/Milo/).textContent).toContain("Timed out");

  await pick(/Milo/);
  await press("More");
  await choose("Kick Milo");
  await type("Reason (optional, noted in Moderation)", "Newts");
  await press("Kick");
  expect(lastCall()).toMatchObject(["POST", /kick$/, { reason: "Newts" }]);
  // A kick is passed on as null, which takes Milo out of the found list. He was the only one in
  // it, so the list is now empty and says so without another search.
  expect(isShown("Nobody by that name.")).toBe(true);

  // An empty field ends the search altogether, so the listed members and the note about the hidden
  // ones come back.
  await type("Find members", "");
  expect([field("Find members").value, isShown(/^Offline members/)]).toEqual(["", true]);
});

test("a kick that is answered late leaves the question about somebody else, and its reason", async () => {
  const suki = aMember({ user: { ...milo.user, id: "suki", displayName: "Suki Marsh" } });
  await open({ rank: 8, permissions: ["timeoutKick"] }, { members: [milo, suki] });
  const reason = "Reason (optional, noted in Moderation)";
  async function ask(name: string, why: string) {
    await pick(new RegExp(name));
    await press("More");
    await choose(`Kick ${name}`);
    await type(reason, why);
  }
  await ask("Milo", "Newts");
  // The answer is held back until it is called for below, so the kick is still under way when
  // Milo's question is cancelled and Suki's is opened.
  const answer = host.holds("constellations.request");
  await press("Kick");
  await press("Cancel");
  await ask("Suki", "Moths");
  // Milo's answer comes while Suki's question is open. Closing compares the question it was made
  // for with the one that is open, so it must leave hers and the typed reason alone.
  await answer(ok({ constellation: { ...pond, members: [suki] } }));
  expect(screen.getByRole("dialog", { name: "Kick Suki Marsh?" })).toBeTruthy();
  expect(field(reason).value).toBe("Moths");
});

test("everybody by name comes page by page, until the field is cleared", async () => {
  await open({}, { membersPartial: true, memberCount: 1250 });
  host.answers("constellations.request", ok({ members: [milo], next: "milo" }));
  await press("Everyone A–Z");
  // Without words there is no pause, so a wait of zero is enough for the first page.
  await wait(0);
  const suki = aMember({ user: { ...milo.user, id: "suki", displayName: "Suki Marsh" } });
  // The second page repeats Milo. Pages are joined by user id, so two rows are expected below and
  // not three.
  host.answers("constellations.request", ok({ members: [milo, suki], next: null }));
  await press("Show more");
  expect(lastCall()?.[1]).toMatch(/members\?limit=100&after=milo$/);
  expect(screen.getAllByRole("listitem")).toHaveLength(2);
  expect(screen.queryByText("Show more")).toBeNull();

  // The field is already empty while everybody is browsed, so a letter has to go in before it can
  // be cleared.
  await type("Find members", "m");
  await type("Find members", "");
  expect([isShown("Nobody by that name."), isShown(/^Offline members/)]).toEqual([false, true]);
});
