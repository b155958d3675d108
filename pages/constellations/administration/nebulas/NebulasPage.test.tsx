import { fireEvent, screen, within } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import type { ConstellationDetail } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { aConstellation, aNebula, aRole } from "../../../../tests/constellationRecords";
import { openSettingsAt, tellConstellation } from "../../../../tests/pages/constellation";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { alerts, button, field, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { stepCategory } from "../../basics/nebulas/order";
import { layoutAfter } from "./arranging";

beforeEach(() => void signIn());

const categoryOf = (id: string, position: number) => ({
  ...{ id, position, name: id },
  visibility: "everyone" as const,
  roleIds: [] as string[],
});
const roles = ["Raider", "Healer"].map((name) => aRole({ id: name, name, kind: "custom" }));
const pond = aConstellation({
  me: { ...aConstellation().me, permissions: ["manageNebulas"] },
  roles: [...aConstellation().roles.slice(0, 1), ...roles, aRole()],
  categories: [categoryOf("Reeds", 0), categoryOf("General", 1)],
  nebulas: [
    aNebula({ id: "lost", name: "lost", categoryId: "gone" }),
    aNebula({ id: "moths", name: "moths", categoryId: "Reeds", position: 1 }),
    aNebula({ id: "newts", name: "newts", categoryId: "Reeds", position: 2 }),
  ],
});

const answer = (changes: Partial<ConstellationDetail> = {}) =>
  ok({ constellation: { ...pond, ...changes } });
const REFUSED = { ok: false, error: "forbidden", message: "Not while we count." } as const;

/** What has been sent since the page opened. */
const sent = () =>
  host
    .calls("constellations.request")
    .slice(1)
    .map(([method, path, body]) => [`${method} ${String(path).split(pond.id)[1]}`, body]);

const row = (key: string) =>
  document.querySelector<HTMLElement>(`[data-row="${key}"]`) as HTMLElement;
const orderOf = (body: unknown) => {
  const { categories, nebulas } = body as ReturnType<typeof layoutAfter>;
  return [...categories, ...nebulas.map(({ id, categoryId }) => `${categoryId ?? ""}/${id}`)];
};

test("who may not change nebulas only reads them", async () => {
  await openSettingsAt("nebulas", { ...pond, me: aConstellation().me });
  expect(isShown("Your role can’t change nebulas here.")).toBe(true);
  const list = within(screen.getByRole("list", { name: "Nebulas" }));
  expect(list.getAllByRole("heading", { level: 3 }).map((head) => head.textContent)).toEqual([
    "Not in a category",
    "Reeds",
    "General",
  ]);
  expect([list.queryAllByRole("button"), row("neb:moths").getAttribute("draggable")]).toEqual([
    [],
    "false",
  ]);
});

async function drop(dragged: string, target: string): Promise<void> {
  const dataTransfer = new DataTransfer();
  await settle(() => fireEvent.dragStart(row(dragged), { dataTransfer }));
  await settle(() => fireEvent.dragOver(row(target), { dataTransfer }));
  await settle(() => fireEvent.drop(row(target), { dataTransfer }));
}

test.each([
  ["neb:newts", "neb:moths", ["gone/lost", "Reeds/newts", "Reeds/moths"]],
  ["neb:moths", "cat:Reeds", ["gone/lost", "Reeds/newts", "Reeds/moths"]],
  ["neb:moths", "cat:General", ["gone/lost", "Reeds/newts", "General/moths"]],
  ["neb:moths", "cat:", ["gone/lost", "/moths", "Reeds/newts"]],
  ["neb:lost", "cat:", ["/lost", "Reeds/moths", "Reeds/newts"]],
  ["neb:moths", "neb:moths", null],
])("%s, dropped on %s", async (dragged, target, order) => {
  await openSettingsAt("nebulas", pond);
  await drop(dragged, target);
  expect(sent().map(([, body]) => orderOf(body))).toEqual(
    order ? [["Reeds", "General", ...order]] : [],
  );
});

test("each of two quick moves counts, and one that leads nowhere sends nothing", async () => {
  await openSettingsAt("nebulas", pond);
  const [up] = screen.getAllByRole("button", { name: "Move Reeds up" });
  await settle(() => fireEvent.click(up as Element));
  expect(sent()).toEqual([]);

  const give = host.holds("constellations.request");
  const step = () =>
    settle(() =>
      fireEvent.keyDown(row("neb:moths"), { key: "ArrowDown", altKey: true, shiftKey: true }),
    );
  await step();
  await step();
  expect(sent()).toHaveLength(1);
  const nebulas = pond.nebulas.map((each) => ({ ...each, position: each.id === "moths" ? 3 : 0 }));
  await give(answer({ nebulas }));
  expect(sent().map(([, body]) => orderOf(body).slice(3))).toEqual([
    ["Reeds/newts", "Reeds/moths"],
    ["Reeds/newts", "General/moths"],
  ]);
});

test("a role that is added to a gate while another is on its way joins it", async () => {
  const categories = [
    { ...categoryOf("Reeds", 0), visibility: "roles" as const, roleIds: ["old"] },
  ];
  await openSettingsAt("nebulas", { ...pond, categories });
  await press("Owner and admins");
  expect(isShown("Add a role, or only the Owner and admins will see it.")).toBe(true);
  const give = host.holds("constellations.request");
  for (const role of roles) {
    await press("+ Add role");
    await settle(() => fireEvent.click(screen.getByRole("menuitem", { name: role.name })));
  }
  const [category] = categories;
  const limited = { ...category, roleIds: ["old", "Raider"] } as (typeof categories)[number];
  await give(answer({ categories: [limited] }));
  expect(sent().map(([, body]) => (body as typeof limited).roleIds)).toEqual([
    ["old", "Raider"],
    ["old", "Raider", "Healer"],
  ]);
});

test("an editor sends as it is by then what its person has not touched, and keeps later words", async () => {
  await openSettingsAt("nebulas", pond);
  const moths = within(row("neb:moths"));
  const topic = () => moths.getByLabelText<HTMLInputElement>("Topic");
  const write = (value: string) => settle(() => fireEvent.change(topic(), { target: { value } }));
  const save = () => settle(() => fireEvent.click(moths.getByText("Save")));
  const withMoths = (changes: Partial<Nebula>) => ({
    nebulas: pond.nebulas.map((each) => (each.id === "moths" ? { ...each, ...changes } : each)),
  });
  await settle(() => fireEvent.click(moths.getByText("Edit")));
  await write(" Lamps ");
  const renamed = { name: "hawkmoths", visibility: "roles", roleIds: ["Raider"] } as const;
  await tellConstellation({ ...pond, ...withMoths({ ...renamed, roleIds: ["Raider"] }) });
  expect(moths.getByLabelText<HTMLInputElement>("Name").value).toBe("hawkmoths");

  const give = host.holds("constellations.request");
  await save();
  await write("Lamps and jam");
  await give(answer(withMoths({ ...renamed, roleIds: ["Raider"], topic: "Lamps" })));
  expect(topic().value).toBe("Lamps and jam");
  expect(sent().at(-1)).toEqual([
    "PATCH /nebulas/moths",
    {
      ...{ ...renamed, topic: "Lamps", readOnly: false },
      ...{ threadsStaffOnly: false, threadCloseDays: 7 },
    },
  ]);
  await save();
  expect(moths.queryByLabelText("Topic")).toBeNull();
});

test("a category's name is what the server made of it, and what it refused stays typed", async () => {
  await openSettingsAt("nebulas", pond);
  const [name] = screen.getAllByLabelText<HTMLInputElement>("Category name");
  const rename = async (value: string) => {
    await settle(() => fireEvent.change(name as Element, { target: { value } }));
    await settle(() => fireEvent.blur(name as Element));
    return name?.value;
  };
  expect(await rename(" ")).toBe("Reeds");
  expect(sent()).toEqual([]);
  host.answers("constellations.request", REFUSED);
  expect(await rename("Mud")).toBe("Mud");
  host.answers("constellations.request", answer());
  expect(await rename("Reeds\u200b")).toBe("Reeds");
  expect(sent()).toHaveLength(2);
});

test("it is told where the nebulas of a category will go", async () => {
  const categories = ["Reeds", " general", "Bank", "Mud"].map(categoryOf);
  const homes = ["Reeds", "Reeds", " general", "Bank"];
  const nebulas = homes.map((categoryId, at) => aNebula({ id: `${at}`, categoryId }));
  await openSettingsAt("nebulas", { ...pond, categories, nebulas });
  for (const link of screen.getAllByRole("button", { name: "Delete" }).slice(nebulas.length))
    await settle(() => fireEvent.click(link));
  expect(screen.getAllByText(/^Delete .+\?/).map(({ textContent }) => textContent)).toEqual([
    "Delete Reeds? Its 2 nebulas move to General.",
    "Delete  general? Its nebulas won't be in a category.",
    "Delete Bank? Its nebula moves to General.",
    "Delete Mud?",
  ]);
});

test("a refused category keeps its words, and one that is made is chosen for the next nebula", async () => {
  await openSettingsAt("nebulas", pond);
  const choice = () => field("Category");
  expect(choice().value).toBe("Reeds");
  await settle(() => fireEvent.change(choice(), { target: { value: "__new_category__" } }));
  const add = async () => {
    const [name] = screen.getAllByLabelText("New category");
    await settle(() => fireEvent.change(name as Element, { target: { value: "Bank" } }));
    await settle(() => fireEvent.keyDown(name as Element, { key: "Enter" }));
    return name as HTMLInputElement;
  };
  host.answers("constellations.request", REFUSED);
  expect([(await add()).value, alerts()]).toEqual(["Bank", [REFUSED.message]]);
  const categories = [...pond.categories, categoryOf("Bank", 2)];
  host.answers("constellations.request", answer({ categories }));
  await add();
  expect(choice().value).toBe("Bank");

  await settle(() => fireEvent.click(screen.getByRole("radio", { name: "Star chart" })));
  await type("Name", "Night Shift");
  await press("Create");
  expect(sent().at(-1)).toEqual([
    "POST /nebulas",
    expect.objectContaining({ name: "Night Shift", kind: "forum", categoryId: "Bank" }),
  ]);
  expect([field("Name").value, button("Create").disabled]).toEqual(["", true]);
});

test("a category that is not known stays with its nebula when others move", () =>
  expect(orderOf(layoutAfter(pond, "Reeds", (rows) => stepCategory(rows, "Reeds", 1)))).toEqual([
    "General",
    "Reeds",
    "gone/lost",
    "Reeds/moths",
    "Reeds/newts",
  ]));
