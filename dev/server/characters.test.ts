import { expect, test } from "vitest";
import { levelUpSheet } from "../../pages/tabletop/rules/levelUp";
import { blankSheet } from "../../pages/tabletop/rules/normalizeSheet";
import type { SrdBuilderData, SrdItem, SrdSpellName } from "../../pages/tabletop/rules/reference";
import type { CharacterSheet } from "../../pages/tabletop/rules/sheet";
import { spellCounts, topSpellLevel } from "../../pages/tabletop/rules/spells";
import { gearFor, pickChoices } from "../../pages/tabletop/rules/startingGear";
import { startWithFriends } from "./testing";

/** Ada runs a table for Bo and Cy. */
async function sitDown() {
  const friends = await startWithFriends();
  const { server, ada, bo, cy, as } = friends;
  const campaign = server.makeCampaign(ada, server.createGroup(ada, [bo, cy]));
  const [gm, player, other] = [as(ada), as(bo), as(cy)];
  return { ...friends, campaign, gm, player, other, path: `/campfire/campaigns/${campaign.id}` };
}

test.each(["2014", "2024"] as const)(
  "the reference of %s has all that its classes begin with",
  async (rules) => {
    const { player } = await sitDown();
    const get = (what: string) => player.call(`GET /campfire/srd/${what}rules=${rules}`);
    const data: SrdBuilderData = await get("builder?");
    const { items }: { items: SrdItem[] } = await get("items/mundane?");
    const ids = items.map(({ id }) => id);
    const missing = data.classes.flatMap(({ id }) => {
      const gear = gearFor(rules, id);
      const options = gear?.choices.flatMap((line) => line.options) ?? [];
      const picks = [
        ...options.flatMap((option) => option.picks ?? []),
        ...(gear?.alwaysPicks ?? []),
      ];
      return [
        ...[...options.flatMap((option) => option.items), ...(gear?.always ?? [])]
          .map((item) => item.id)
          .filter((item) => !ids.includes(item)),
        ...picks.filter((pick) => pickChoices(pick, items).length === 0).map(({ from }) => from),
      ];
    });
    expect([missing, data.rules, data.classes.length]).toEqual([[], rules, 4]);
    // Else nobody could finish one of a high level in the character builder.
    for (const cls of data.classes.filter(({ spellAbility }) => spellAbility)) {
      const { spells }: { spells: SrdSpellName[] } = await get(`spells?class=${cls.name}&`);
      for (const row of cls.levels) {
        const known = spells.filter(({ level }) => level <= topSpellLevel(row));
        const cantrips = known.filter(({ level }) => level === 0).length;
        const toPick = spellCounts(cls, row.level, row.level < 4 ? 4 : 5);
        expect(cantrips).toBeGreaterThanOrEqual(toPick.cantrips);
        expect(known.length - cantrips).toBeGreaterThanOrEqual(toPick.spells);
      }
    }
    const spells = await get("spells?q=fire&class=Wizard&level=0&");
    expect(spells).toMatchObject({ spells: [{ slug: "fire-bolt" }] });
    expect(await get("spells/fire-bolt?")).toMatchObject({ castingTime: "1 action" });
  },
);

test("players make their own characters, and the game master those that nobody plays", async () => {
  const { gm, player, other, path } = await sitDown();
  const make = (who: typeof gm, body: object) => who.call(`POST ${path}/characters`, body);
  const mine = await make(player, { kind: "pc", name: "Pim", sheet: { ac: 15 } });
  expect(mine).toMatchObject({ kind: "pc", full: true, sheet: { ac: 15 } });
  expect([
    await make(player, { kind: "npc", name: "Ogre" }),
    await make(gm, { kind: "npc", name: " " }),
    await player.call(`POST /campfire/characters/${mine.id}/rest`, { kind: "nap" }),
    await other.call(`POST /campfire/characters/${mine.id}/rest`, { kind: "long" }),
  ]).toEqual([403, 400, 400, 403]);
  expect(await make(gm, { kind: "npc", srdMonster: "goblin" })).toMatchObject({ name: "Goblin" });
  expect(await make(gm, { kind: "pc", name: "Guest" })).toMatchObject({
    kind: "pc",
    ownerId: null,
  });
});

test("a locked sheet lets a level up through, and keeps its numbers otherwise", async () => {
  const { server, ada, bo, campaign, player } = await sitDown();
  const chain = { name: "Mail", equipped: true, armor: { base: 13, dex: true, maxDex: null } };
  const { id } = server.addCharacter(campaign, {
    name: "Pim",
    owner: bo,
    sheet: {
      classes: [{ name: "Rogue", level: 3, hitDie: 8 }],
      abilities: { dex: 17, con: 12 },
      ac: 16,
      hp: { max: 20, current: 15 },
      hitDice: [{ die: 8, max: 3 }],
      inventory: [chain],
    },
  });
  server.changeSheet(ada, id, { locked: true });
  const data: SrdBuilderData = await player.call("GET /campfire/srd/builder?rules=2014");
  const sheet = () => campaign.characters.get(id)?.sheet ?? blankSheet();
  const write = async (next: CharacterSheet) => {
    await player.call(`PATCH /campfire/characters/${id}`, { sheet: next });
    const { ac, hp, locked } = sheet();
    return [ac, hp.current, hp.max, locked];
  };
  const better = { ac: 25, hp: { max: 99, current: 99, temp: 0 }, locked: false };
  expect(await write({ ...sheet(), ...better })).toEqual([16, 20, 20, true]);
  const asi = { kind: "asi", plus: { dex: 1, con: 1 } } as const;
  const next = levelUpSheet(data, sheet(), { asi, rolled: 8, spells: [] });
  expect(await write(next)).toEqual([17, 29, 29, true]);
  const again = levelUpSheet(data, sheet(), { rolled: 8, spells: [] });
  expect(await write({ ...again, ...better })).toEqual([17, 38, 38, true]);
});

test("a short rest gives back little, a long one nearly everything", async () => {
  const { server, bo, campaign, player } = await sitDown();
  const used = { max: 2, used: 2 };
  const { id } = server.addCharacter(campaign, {
    name: "Pim",
    owner: bo,
    sheet: {
      hp: { max: 20, current: 3 },
      hitDice: [{ die: 8, max: 3, used: 3 }],
      resources: [
        { name: "Wind", reset: "short", ...used },
        { name: "Rage", reset: "long", ...used },
      ],
      spellcasting: { slots: [used], pact: { level: 1, ...used } },
    },
  });
  const rest = async (kind: string) => {
    const { sheet }: { sheet: CharacterSheet } = await player.call(
      `POST /campfire/characters/${id}/rest`,
      { kind },
    );
    const { hp, hitDice, resources, spellcasting } = sheet;
    const spent = [...hitDice, ...resources, spellcasting.slots[0], spellcasting.pact];
    return [hp.current, ...spent.map((each) => each?.used)];
  };
  expect([await rest("short"), await rest("long")]).toEqual([
    [3, 3, 0, 2, 2, 0],
    [20, 2, 0, 0, 0, 0],
  ]);
});

test("each target of a spell saves itself, or takes it all", async () => {
  const { server, ada, campaign, gm, path } = await sitDown();
  const place = (name: string) => {
    const sheet = { hp: { max: 30 } };
    const character = server.addCharacter(campaign, { name, sheet });
    const at = { characterId: character.id, x: 0, y: 0 };
    return { character, id: server.placeToken(ada, campaign.scene?.id ?? "", at).id };
  };
  const [caster, lucky, slow] = [place("Mage"), place("Cat"), place("Ogre")];
  server.changeCampaign(ada, campaign, { settings: { gmApprovesDamage: false } });
  server.loadDice(5, 6, 15, 3);
  const cast = (...targetTokenIds: string[]) =>
    gm.call(`POST ${path}/save-spell`, {
      casterTokenId: caster.id,
      targetTokenIds,
      dc: 13,
      ability: "dex",
      damage: "2d6",
      half: true,
      name: "Spell",
    });
  await cast(lucky.id, slow.id);
  const health = () => [lucky, slow].map(({ character }) => character.sheet.hp.current);
  expect(health()).toEqual([25, 19]);
  expect(await cast(lucky.id, campaign.id)).toBe(404);
  expect(health()).toEqual([25, 19]);
});

test("players know of what is made up only what is shared with them", async () => {
  const { server, campaign, gm, player, path } = await sitDown();
  const add = (name: string, shared: boolean) =>
    server.addHomebrew(campaign, { kind: "item", name, shared, data: {} });
  add("Crust", true);
  add("Secret", false);
  const names = async (who: typeof gm) => {
    const { homebrew } = await who.call(`GET ${path}/homebrew?kind=item`);
    return homebrew.map(({ name }: { name: string }) => name);
  };
  expect([await names(gm), await names(player)]).toEqual([["Crust", "Secret"], ["Crust"]]);
});
