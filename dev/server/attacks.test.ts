/*
 * Plays attacks, waiting damage and death saves through the server's requests, with dice loaded
 * beforehand so that each sum is known. sitDown builds the table anew for each test and hands back
 * strike, which attacks as Bo, and told, which empties the campaign's list of rolls as it reads
 * it. Dice are used up in the order in which they were loaded, so they must match the rolls that
 * an attack makes.
 */
import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

/**
 * Needs a 9 on the die to reach the ogre's armour class of 12, and does 2 to 7 damage before
 * resistance.
 */
const CLUB = { name: "Club", toHit: "1d20+3", damage: "1d6+1", damageType: "fire", kind: "melee" };

/** Bo plays Pim at Ada's table, beside an ogre that fire does little to. */
async function sitDown(gmApprovesDamage: boolean) {
  const friends = await startWithFriends();
  const { server, ada, bo, as } = friends;
  const campaign = server.makeCampaign(ada, server.createGroup(ada, [bo]));
  server.changeCampaign(ada, campaign, { settings: { gmApprovesDamage } });
  const pim = server.addCharacter(campaign, { name: "Pim", owner: bo, sheet: { hp: { max: 9 } } });
  const ogre = server.addCharacter(campaign, {
    name: "Ogre",
    sheet: { ac: 12, hp: { max: 30 }, resist: ["fire"] },
  });
  const place = ({ id: characterId }: typeof ogre) =>
    server.placeToken(ada, campaign.scene?.id ?? "", { characterId, x: 0, y: 0 }).id;
  // Pim is placed first, and the test about death saves relies on it when it takes the first token
  // of the scene.
  const tokens = { attackerTokenId: place(pim), targetTokenId: place(ogre) };
  return {
    ...friends,
    pim,
    ogre,
    campaign,
    // The first argument changes the weapon itself, the second adds fields beside it, such as
    // advantage.
    strike: (attack = {}, more = {}) =>
      as(bo).call(`POST /campfire/campaigns/${campaign.id}/attack`, {
        ...tokens,
        attack: { ...CLUB, ...attack },
        ...more,
      }),
    /** In the order in which everybody has heard of them, since it was last asked. */
    told: () =>
      campaign.rolls
        .splice(0)
        .map(({ label, total }) => `${label} ${total}`)
        .toReversed(),
  };
}

test("an attack is rolled against its target, and a natural 20 is what everybody sees last", async () => {
  const { server, ogre, strike, told } = await sitDown(false);
  // 8+3=11 misses 12. With disadvantage the lower of 9 and 18 counts, and 9+3=12 just hits; 5+1=6
  // fire damage is halved to 3. A 20 doubles the damage dice: 6+5+1=12, halved to 6.
  const rounds: [dice: number[], more: object, rolls: string[], left: number][] = [
    [[8], {}, ["Club: to hit 11"], 30],
    [[9, 18, 5], { advantage: "dis" }, ["Club: to hit 12", "Club: damage 6"], 27],
    [[20, 6, 5], {}, ["Club: damage 12", "Club: to hit 23"], 21],
  ];
  // The rounds share one ogre, so its hit points run on: 30, 27, 21.
  for (const [dice, more, rolls, left] of rounds) {
    server.loadDice(...dice);
    await strike({}, more);
    expect([told(), ogre.sheet.hp.current]).toEqual([rolls, left]);
  }

  // What can't be rolled to its end is not begun.
  server.loadDice(19);
  // The 400 comes before the roll to hit is made known, so a bad damage formula leaves no half
  // attack in the list.
  expect([await strike({ damage: "a lot" }), told()]).toEqual([400, []]);
});

test("damage waits for the game master, who decides once", async () => {
  const { server, ada, bo, cy, as, ogre, strike, campaign } = await sitDown(true);
  server.loadDice(15, 5, 15, 5);
  // Bo learns that he hit, since 15+3=18, but not that damage is waiting: pending is null for him
  // although the campaign holds an entry.
  expect(await strike()).toEqual({ hit: true, crit: false, pending: null, applied: null });
  await strike();
  const [first, second] = campaign.pending.map(({ id }) => `POST /campfire/pending/${id}`);
  // Bo sits at the table but doesn't run it, hence 403. Cy isn't in the group, and for him the
  // entry doesn't exist.
  expect(await as(bo).call(`${first}/apply`, {})).toBe(403);
  expect(await as(cy).call(`${first}/apply`, {})).toBe(404);
  const answers = [
    await as(ada).call(`${first}/apply`, { amount: 10 }),
    await as(ada).call(`${first}/apply`, {}),
    await as(ada).call(`${second}/skip`),
  ];
  // The amount of 10 replaces the rolled damage and isn't halved again: 30-10=20. A decided entry
  // is gone, so deciding again finds nothing, and the skipped one takes no hit points.
  expect([answers, ogre.sheet.hp.current, campaign.pending]).toEqual([[null, 404, null], 20, []]);
});

test("who has no hit points rolls to live, and each blow brings the end nearer", async () => {
  const { server, ada, bo, as, pim, campaign } = await sitDown(false);
  // Tokens come in the order of placing, so this one is Pim's.
  const [token] = campaign.scene?.tokens.values() ?? [];
  const save = async (shows: number) => {
    server.loadDice(shows);
    const { outcome } = await as(bo).call(`POST /campfire/characters/${pim.id}/death-save`);
    return outcome;
  };
  const hurt = () => server.damageToken(ada, token?.id ?? "", 20);
  hurt();
  // 10 is the lowest success. A 20 brings Pim back with 1 hit point.
  expect([await save(10), await save(9), await save(20), pim.sheet.hp.current]).toEqual([
    "success",
    "failure",
    "revived",
    1,
  ]);
  // Going down again starts the count afresh: had the earlier success been kept, the second 12
  // would already make him stable.
  hurt();
  expect([await save(12), await save(12), await save(12)]).toEqual([
    "success",
    "success",
    "stable",
  ]);
  hurt();
  // A blow while he lies stable ends that and counts as one failure; a 1 counts as two more, which
  // makes three. The saves are read before the roll, so the roll has to replace that object and
  // not change it in place.
  expect([pim.sheet.deathSaves, await save(1)]).toEqual([
    { successes: 0, failures: 1, stable: false, dead: false },
    "dead",
  ]);
});
