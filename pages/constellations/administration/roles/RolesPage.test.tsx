import { createEvent, fireEvent, screen, within } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import type { ConstellationMe } from "../../../../bridge/records/constellations/ConstellationDetail";
import { aConstellation, aRole } from "../../../../tests/constellationRecords";
import { openSettingsAt } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { alerts, button, field, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";

const pond = aConstellation();
const custom = (name: string, position: number, more = {}) =>
  aRole({ id: name.toLowerCase(), name, kind: "custom", position, ...more });
const [owner] = pond.roles;
const roles = [
  owner ?? aRole(),
  custom("Warden", 8, { kind: "moderator", permissions: ["ban"] }),
  custom("Newt", 7, { permissions: ["invite"] }),
  custom("Frogs", 6, { color: "red" }),
  custom("Moth", 5, { selfAssign: true }),
  aRole(),
];

const seenBy = (mine: Partial<ConstellationMe>) => ({
  ...pond,
  roles,
  me: { ...pond.me, ...mine },
});
const openAs = (mine: Partial<ConstellationMe>) => openSettingsAt("roles", seenBy(mine));
const row = (name: string) =>
  within(screen.getByRole("list", { name: "Roles, highest first" })).getByRole("button", {
    name: new RegExp(`^${name}`),
  });
const open = (name: string) => settle(() => fireEvent.click(row(name)));
const sent = () =>
  host
    .calls("constellations.request")
    .map(([method, path, body]) => [method, `${path}`.replace(/.*?\/roles/, ""), body]);

beforeEach(() => void signIn());

/** What of the open role can be changed. */
function freeControls(): string[] {
  const all = [
    field("Role name"),
    ...screen.queryAllByRole("switch"),
    ...screen.queryAllByRole("checkbox"),
  ];
  return (all as HTMLInputElement[])
    .filter(({ disabled }) => !disabled)
    .map((control) => control.labels?.[0]?.textContent ?? "");
}

const NAME = "Role name";
const PICK = "Members can pick this role";
const MENTION = "Anyone can mention this role";

test.each<[string, Partial<ConstellationMe>, string, string, string[]]>([
  ["without the right", { rank: 9, permissions: ["ban"] }, "Newt", "What Newts can do", []],
  ["at my own rank", { rank: 7, permissions: ["manageRoles"] }, "Newt", "What Newts can do", []],
  ["the owner's", { owner: true }, "Owner", "What the Owner can do", []],
  [
    "with permissions",
    { rank: 8, permissions: ["manageRoles", "ban"] },
    "Newt",
    "What Newts can do",
    [NAME, MENTION, "Ban people", "Manage roles below this one"],
  ],
  [
    "without any",
    { rank: 8, permissions: ["manageRoles"] },
    "Frogs",
    "What Frogs can do",
    [NAME, PICK, MENTION, "Manage roles below this one"],
  ],
  ["that people pick", { owner: true }, "Moth", "What Moths can do", [NAME, PICK, MENTION]],
  [
    "that everybody has",
    { rank: 8, permissions: ["manageRoles"] },
    "Member",
    "What Members can do",
    [NAME, "Manage roles below this one"],
  ],
])("what I may change of a role %s", async (_, mine, name, title, free) => {
  await openAs(mine);
  await open(name);
  expect(screen.queryByRole("heading", { name: title })).not.toBeNull();
  expect(freeControls()).toEqual(free);
});

test("of two quick moves, the second keeps the first", async () => {
  await openAs({ owner: true });
  const answer = host.holds("constellations.request");
  const step = (name: string, key: string) =>
    settle(() => fireEvent.keyDown(row(name), { key, altKey: true, shiftKey: true }));
  await step("Moth", "ArrowUp");
  await step("Moth", "ArrowUp");
  const order = ["owner", "warden", "newt", "moth", "frogs", "member"];
  const moved = order.flatMap((id) => roles.find((role) => role.id === id) ?? []);
  await answer(ok({ constellation: { ...seenBy({ owner: true }), roles: moved } }));
  expect(sent().slice(-2)).toEqual([
    ["PUT", "/order", { ids: ["warden", "newt", "moth", "frogs"] }],
    ["PUT", "/order", { ids: ["warden", "moth", "newt", "frogs"] }],
  ]);
});

test("a role comes to stand above the one that it is dropped on, where both may be moved", async () => {
  await openAs({ rank: 8, permissions: ["manageRoles"] });
  const item = (name: string) => row(name).closest("li") as HTMLElement;
  const drop = async (name: string, target: string) => {
    const dataTransfer = new DataTransfer();
    await settle(() => fireEvent.dragStart(item(name), { dataTransfer }));
    const over = createEvent.dragOver(item(target), { dataTransfer });
    await settle(() => fireEvent(item(target), over));
    if (over.defaultPrevented) await settle(() => fireEvent.drop(item(target), { dataTransfer }));
    await settle(() => fireEvent.dragEnd(item(name)));
  };
  const before = sent().length;
  for (const target of ["Moth", "Warden", "Owner", "Member"]) await drop("Moth", target);
  await drop("Warden", "Newt");
  expect(sent().length).toBe(before);
  await drop("Moth", "Newt");
  expect(sent().at(-1)).toEqual(["PUT", "/order", { ids: ["moth", "newt", "frogs"] }]);
});

test("a name is saved when its field is left, and what is typed meanwhile or refused stays", async () => {
  await openAs({ owner: true });
  await open("Newt");
  const leave = () => settle(() => fireEvent.blur(field(NAME)));
  const before = sent().length;
  await type(NAME, "  ");
  await leave();
  expect([field(NAME).value, sent().length]).toEqual(["Newt", before]);

  await type(NAME, " Eft ");
  const answer = host.holds("constellations.request");
  await leave();
  expect(sent().at(-1)).toEqual(["PATCH", "/newt", { name: "Eft" }]);
  await type(NAME, "Eft the elder");
  const renamed = roles.map((role) => (role.id === "newt" ? { ...role, name: "Eft" } : role));
  await answer(ok({ constellation: { ...seenBy({ owner: true }), roles: renamed } }));
  expect([field(NAME).value, row("Eft").textContent]).toEqual(["Eft the elder", "Eft2"]);

  host.answers("constellations.request", NOT_REACHED);
  await leave();
  expect([field(NAME).value, alerts()]).toEqual(["Eft the elder", ["No line."]]);
});

test("a deleted role leaves the owner's open", async () => {
  await openAs({ owner: true });
  const rest = roles.filter(({ id }) => id !== "warden");
  host.answers(
    "constellations.request",
    ok({ constellation: { ...seenBy({ owner: true }), roles: rest } }),
  );
  await press("Delete this role");
  expect(row("Owner").getAttribute("aria-pressed")).toBe("true");
  expect(document.activeElement?.contains(field(NAME))).toBe(true);
  expect(button("Create role").disabled).toBe(false);
});
