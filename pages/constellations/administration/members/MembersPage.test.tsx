/*
 * Tests the members page as a person would use it: order and search, who gets which buttons,
 * giving a role, letting people in and handing over the ownership. The tests share seven members
 * and differ mainly in what `me` says of the viewer. Requests end at a fake host that can answer,
 * fail, or hold an answer back, so that a test decides in which order the answers arrive.
 */
import { fireEvent, screen, within } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type {
  ConstellationDetail,
  ConstellationMe,
} from "../../../../bridge/records/constellations/ConstellationDetail";
import { aConstellation, aMember, aRole } from "../../../../tests/constellationRecords";
import { openSettingsAt } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { happens, NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { alerts, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aUser } from "../../../../tests/records";

const pond = aConstellation();
/**
 * The id is the name in lower case and the username its first letter with an "x": Dot has the id
 * `dot` and the username `Dx`. The searches and the path `/dot/roles` below rest on this.
 */
const person = (name: string, roleIds: string[] = [], more = {}) => {
  const user = aUser({ id: name.toLowerCase(), username: `${name[0]}x`, displayName: name });
  return aMember({ user: { ...user, bot: false, tool: false }, roleIds, ...more });
};
/**
 * `more` is spread last, so that a role can replace the kind `custom`, as Warden does.
 */
const role = (name: string, position: number, more = {}) =>
  aRole({ id: name.toLowerCase(), name, kind: "custom", position, ...more });
const me = aMember({ user: { ...aUser(), bot: false, tool: false }, roleIds: ["warden"] });
/**
 * Given in the order of neither rank nor name, so a list that isn't sorted fails the first test.
 */
const members = [
  person("Zed", ["newt"]),
  person("Émile", ["moth"]),
  me,
  person("Dot"),
  person("Suki"),
  person("Ash", ["warden"]),
  person("Bo", ["newt", "moth"], { timedOutUntil: "2020-01-01T00:00:00.000Z" }),
];
/**
 * Suki owns it but holds no role, so her first place can come from `ownerId` alone. The count is
 * far above the seven listed, which shows that the heading doesn't count rows.
 */
const base: ConstellationDetail = {
  ...pond,
  ownerId: "suki",
  memberCount: 5002,
  members,
  roles: [
    ...pond.roles.slice(0, 1),
    role("Warden", 8, { kind: "moderator" }),
    role("Newt", 7),
    role("Moth", 6, { selfAssign: true }),
    aRole(),
  ],
};
/**
 * Merges into the `me` of the base, so a test names only the rights and the rank it is about.
 */
const seenBy = (mine: Partial<ConstellationMe>) => ({ ...base, me: { ...base.me, ...mine } });
const openAs = (mine: Partial<ConstellationMe>) => openSettingsAt("members", seenBy(mine));

const item = (name: string) => within(screen.getByRole("article", { name }));
const names = () => screen.queryAllByRole("article").map((each) => each.getAttribute("aria-label"));
const buttonsOf = (name: string) =>
  item(name)
    .queryAllByRole("button")
    .map(({ textContent }) => textContent);
const pick = (name: string, label: string) =>
  settle(() => fireEvent.click(item(name).getByRole("button", { name: label })));
const sent = () => host.calls("constellations.request").at(-1);

beforeEach(() => {
  vi.useFakeTimers();
  signIn();
});

test("the highest come first, and by name among equals, whoever is looked for", async () => {
  await openAs({});
  const mine = me.user.displayName;
  // Both hold Warden, so the name decides between them; the viewer's name comes from a shared
  // record, hence the sorting here.
  const wardens = ["Ash", mine].sort();
  // Bo has Newt and Moth and counts by Newt, level with Zed, so the name puts Bo first. Moth is
  // marked `selfAssign` and doesn't lift Émile above Dot, who has no role: those two also go by
  // name.
  expect(names()).toEqual(["Suki", ...wardens, "Bo", "Zed", "Dot", "Émile"]);
  expect(isShown("Members · 5,002")).toBe(true);
  expect(item("Bo").queryByText(/^Newt · joined Mar 3, 2025 · timed out$/)).not.toBeNull();
  expect(item(mine).getByRole("heading").textContent).toBe(`${mine} (you)`);
  for (const [typed, found] of [
    ["  ", 7],
    [" ÉMI", 1],
    ["DX", 1],
    ["@dx", 1],
    ["@x", 0],
  ] as const) {
    await type("Find someone", typed);
    // The typed text is compared along with the number so that a failure tells which search it
    // was.
    expect([typed, names().length]).toEqual([typed, found]);
  }
  expect(isShown("Nobody by that name.")).toBe(true);
});

// Each case lists the exact buttons, in order, for the rows it names; other rows go unchecked.
// Rank 8 is level with Ash, so nothing is offered there. Rank 6 is level with Moth, the lowest
// role to give, so Roles is missing and Kick remains.
test.each<[string, Partial<ConstellationMe>, Record<string, string[]>]>([
  ["a plain member", {}, { Suki: [], Ash: [], Zed: [] }],
  [
    "a moderator",
    { rank: 8, permissions: ["manageRoles", "timeoutKick"] },
    { Suki: [], Ash: [], Zed: ["Roles", "Kick"], [me.user.displayName]: [] },
  ],
  [
    "one with no role below",
    { rank: 6, permissions: ["manageRoles", "timeoutKick"] },
    { Dot: ["Kick"] },
  ],
  [
    "the owner",
    { owner: true },
    { Zed: ["Roles", "Make Owner"], [me.user.displayName]: ["Roles"] },
  ],
])("what %s may do", async (_, mine, expected) => {
  await openAs(mine);
  for (const [name, buttons] of Object.entries(expected))
    expect([name, buttonsOf(name)]).toEqual([name, buttons]);
});

test("a role that is given keeps those that I can't give", async () => {
  await openAs({ rank: 7, permissions: ["manageRoles"] });
  await pick("Dot", "Roles");
  // At rank 7 only Moth at 6 is lower; Newt is level and Warden above.
  expect(screen.getAllByRole("checkbox")).toHaveLength(1);
  host.answers("constellations.request", ok({ constellation: seenBy({ rank: 7 }) }));
  await settle(() => fireEvent.click(screen.getByRole("checkbox", { name: "Moth" })));
  expect(sent()).toMatchObject(["PUT", /dot\/roles$/, { roleIds: ["moth"] }]);
});

test("who was let in stays gone, though an older list comes later", async () => {
  const mine = { permissions: ["approveRequests"] };
  await openAs(mine);
  const asking = ["Noor", "Bram"].map((name) => ({ user: person(name).user, note: "Hello" }));
  const constellation = seenBy(mine);
  const changed = { type: "constellation:updated", constellationId: pond.id } as const;
  host.answers("constellations.request", ok({ constellation, requests: asking }));
  await happens(changed);
  expect(isShown("Asking to join · 2")).toBe(true);

  // Keeps back the answer to the load that the next event starts, so it is still on its way when
  // Noor is let in.
  const older = host.holds("constellations.request");
  await happens(changed);
  // One answer serves both requests that follow: the approval reads `constellation` from it, and
  // the load after that reads `requests`, where Noor is gone.
  host.answers("constellations.request", ok({ constellation, requests: asking.slice(1) }));
  const [letIn] = screen.getAllByRole("button", { name: "Let in" });
  await settle(() => letIn && fireEvent.click(letIn));
  // This answer still lists Noor but belongs to a load begun before the approval, so it mustn't
  // replace the newer list.
  await older(ok({ constellation, requests: asking }));
  expect([isShown("Asking to join · 1"), isShown("Noor")]).toEqual([true, false]);

  // When the approval doesn't get through, the row has to stay and the problem is told once.
  host.answers("constellations.request", NOT_REACHED);
  await press("Let in");
  expect([isShown("Asking to join · 1"), alerts()]).toEqual([true, ["No line."]]);
});

test("a handover that is refused says so, and one that is answered late closes only its own question", async () => {
  await openAs({ owner: true });
  const question = () => screen.queryByRole("alertdialog")?.textContent ?? "";
  const confirm = () =>
    settle(() =>
      fireEvent.click(
        within(screen.getByRole("alertdialog")).getByRole("button", { name: "Transfer ownership" }),
      ),
    );
  await pick("Zed", "Make Owner");
  host.answers("constellations.request", NOT_REACHED);
  await confirm();
  expect(question()).toContain("No line.");

  // The answer about Zed is held until that question is cancelled and the one about Dot is open.
  // If closing weren't tied to its own question, Dot's would vanish here.
  const answer = host.holds("constellations.request");
  await confirm();
  await press("Cancel");
  await pick("Dot", "Make Owner");
  await answer(ok({ constellation: seenBy({ owner: true }) }));
  expect(question()).toContain("Make Dot the Owner of Pond Watch?");
});
