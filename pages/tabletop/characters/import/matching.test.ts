import { beforeEach, expect, test } from "vitest";
import { host } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { anItem, aSpell, aWeapon } from "../../../../tests/rulesReference";
import { blankSheet } from "../../rules/normalizeSheet";
import type { SheetAttack } from "../../rules/sheet";
import { matchItems, matchSpells } from "./matching";

beforeEach(() => void signIn());

const asked = () => host.calls("campfire.request").length;

test("spells are known by their whole name in any case, once each, the first 80 of them", async () => {
  // It answers a search and a question for one spell alike.
  const spells = [aSpell({ slug: "late", name: "Late Fireball" }), aSpell()];
  host.answers("campfire.request", ok({ ...aSpell(), spells }));
  const many = Array.from({ length: 77 }, (_, at) => `Own spell ${at}`);
  const names = ["fireball", "FIREBALL", "Great Fireball", ...many, "Fireball"];
  const { spells: matched, unmatched } = await matchSpells("2014", names);
  expect(matched).toMatchObject([{ slug: "fireball", roll: "8d6", prepared: true }]);
  expect(unmatched).toEqual(names.slice(2));
  expect(asked()).toBe(82);
});

test("what nobody waits for any more is not looked up, and a failure finds nothing", async () => {
  host.answers("campfire.request", NOT_REACHED);
  const names = ["Fireball", "Shield"];
  expect(await matchSpells("2014", names)).toEqual({ spells: [], unmatched: names });
  expect(asked()).toBe(2);
  await matchSpells("2014", names, () => false);
  expect(asked()).toBe(2);
});

test("armor is worn, a weapon belongs to its attack, and each keeps its count and notes", async () => {
  const armor = { base: 16, dex: false, maxDex: null };
  const items = [
    anItem({ id: "chain", name: "Chain Mail", kind: "armor", armor, weight: 55 }),
    aWeapon("longsword", "Longsword"),
  ];
  host.answers("campfire.request", ok({ items }));
  const line = (id: string, name: string) => ({ id, name, qty: 2, notes: "old" });
  const sheet = {
    ...blankSheet(),
    attacks: [{ id: "w0", name: "LONGSWORD" } as SheetAttack],
    inventory: [line("i0", "chain mail"), line("i1", "longsword"), line("i2", "A letter")],
  };
  expect(await matchItems("2014", sheet)).toEqual([
    { ...line("i0", "Chain Mail"), kind: "armor", weight: 55, armor, equipped: true },
    { ...line("i1", "Longsword"), kind: "weapon", weight: 5, attackId: "w0" },
    line("i2", "A letter"),
  ]);
});
