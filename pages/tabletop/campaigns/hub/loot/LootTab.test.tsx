import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { PartyLoot } from "../../../../../bridge/records/tabletop/Hub";
import { settle } from "../../../../../tests/pages/host";
import { openInHub } from "../../../../../tests/pages/hub";
import { ok } from "../../../../../tests/pages/mainScreen";
import { button, field, isShown, press, type } from "../../../../../tests/pages/person";
import { sent } from "../../../../../tests/pages/sentAtTable";
import { signIn } from "../../../../../tests/pages/signIn";
import { aHub, aTable, idOf } from "../../../../../tests/tabletopRecords";
import { LootTab } from "./LootTab";

const ROPE = { id: "rope", name: "Rope", qty: 3, notes: "Damp." };
const lootOf = (gp: number, ...items: PartyLoot["items"]): PartyLoot => ({
  coins: { cp: 0, sp: 0, ep: 0, gp, pp: 0 },
  items,
});
const party = ["Bramble", "Oatis"].map((name, at) => ({
  characterId: idOf(at),
  ownerId: idOf(at + 10),
  name,
  portraitFileId: null,
  level: 1,
}));

/** With a server that keeps the loot it is sent. */
async function open(loot: PartyLoot, myRole: "gm" | "player" = "gm") {
  signIn();
  const opened = await openInHub(<LootTab />, { loot, party }, aTable({ myRole }));
  const { server } = opened;
  server.answer = (_, path, body) => {
    if (path.endsWith("/loot")) server.hub = aHub({ ...server.hub, ...(body as object) });
    return ok(path.endsWith("/split") ? { each: { gp: 50, sp: 2 } } : null);
  };
  return opened;
}

const leave = (label: string) => settle(() => fireEvent.blur(field(label)));
const items = () =>
  [...screen.getByRole("list", { name: "Items" }).children].map(({ textContent }) => textContent);
const refuse = () => ({ ok: false, error: "forbidden", message: "Not yours." }) as const;

test("coins count as they are typed, and are saved before they are split", async () => {
  const { cf } = await open(lootOf(7));
  await type("GP", "-5");
  expect(isShown("0 gp")).toBe(true);
  await type("GP", "100");
  expect([isShown("100 gp"), sent()]).toEqual([true, []]);
  fireEvent.blur(field("GP"));
  await press("Split evenly (50 gp each)");
  await settle();
  expect(sent()).toEqual([
    ["PUT", "loot", { loot: lootOf(100) }],
    ["POST", "split", {}],
  ]);
  expect(cf.getState().message).toBe("Everyone got 50 gp, 2 sp.");
});

test("a field that is left as it was sends nothing", async () => {
  await open(lootOf(7));
  await type("GP", "8");
  await type("GP", "7");
  await leave("GP");
  await type("SP", "1");
  expect(isShown("Split evenly (3 gp, 0 sp each)")).toBe(true);
  await type("SP", "0");
  await leave("SP");
  expect(sent()).toEqual([]);
});

test("an item is there at once; refused, it goes back to where it was typed", async () => {
  const { server, cf } = await open(lootOf(0));
  const typed = () => field("New item").value;
  await type("New item", "  ");
  expect(button("Add").disabled).toBe(true);
  await type("New item", " Lamp ");
  fireEvent.submit(field("New item"));
  expect([typed(), button("Add").disabled]).toEqual(["", true]);
  await settle();
  expect(server.hub.loot.items).toMatchObject([{ name: "Lamp", qty: 1, notes: "" }]);

  server.answer = refuse;
  await type("New item", "Crown");
  await press("Add");
  await settle();
  expect([items().length, typed(), cf.getState().message]).toEqual([1, "Crown", "Not yours."]);
});

test("an item goes to one of the party, or away", async () => {
  const { server } = await open(lootOf(0, ROPE, { ...ROPE, id: "lamp", name: "Lamp" }));
  const choice = field("Give Rope to");
  await settle(() => fireEvent.change(choice, { target: { value: party[1]?.characterId } }));
  expect([choice.value, ...sent()]).toEqual([
    "",
    ["POST", "give", { itemId: "rope", characterId: party[1]?.characterId }],
  ]);
  await settle(() => screen.getAllByRole("button", { name: "Remove" })[1]?.click());
  await settle();
  expect(server.hub.loot.items).toEqual([ROPE]);
});

test("players read what there is", async () => {
  const { container } = await open(lootOf(7, ROPE), "player");
  expect([items(), isShown("7 gp")]).toEqual([["3 × RopeDamp."], true]);
  expect(container.querySelectorAll("button, input, select")).toHaveLength(0);
});
