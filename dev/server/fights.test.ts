/*
 * Plays fights at a table through the combat route and checks the order of turns as the game
 * master and a player each see it. `sitDown` puts four tokens on a scene and returns `take`, which
 * sends one step as a given person, and `orderFor`, which reads the fight back as that person. The
 * first test is one long story in which each step builds on the order, turn and dice left by the
 * one before, so steps cannot be moved or dropped alone.
 */
import { expect, test } from "vitest";
import type { Combat } from "../../bridge/records/tabletop/Combat";
import { startWithFriends } from "./testing";
import type { Person } from "./world/people";
import type { FightStep } from "./world/tabletop/fight/steps";

/** Ada runs a table at which Bo plays. A hidden ghoul is on the map, and an owl with legendary actions. */
async function sitDown() {
  const friends = await startWithFriends();
  const { server, ada, bo, cy, as } = friends;
  const campaign = server.makeCampaign(ada, server.createGroup(ada, [bo, cy]));
  const scene = campaign.scene ?? server.addScene(campaign);
  // Dexterity 18 adds 4 to the owl's initiative. How many legendary actions it has is stated just
  // in the words of the trait.
  const owl = server.addCharacter(campaign, {
    name: "Owl",
    sheet: {
      abilities: { dex: 18 },
      monster: {
        traits: [{ name: "Old", text: "The owl can take 2 legendary actions." }],
        legendary: [{ name: "Blink", text: "It blinks." }],
      },
    },
  });
  const names = ["Pim", "Goblin", "Owl", "Ghoul"] as const;
  const ids = new Map(
    names.map((name) => {
      // What sets each token apart. The goblin's timers differ on purpose, so that one turn ends
      // the first condition and not the second.
      const more = {
        Pim: { controlledBy: [bo.id] },
        Goblin: { conditions: ["prone", "blinded"], conditionTimers: { prone: 1, blinded: 2 } },
        Owl: { characterId: owl.id },
        Ghoul: { layer: "gm" as const },
      }[name];
      return [name, server.addToken(scene, { name, x: 0, y: 0, ...more }).id] as const;
    }),
  );
  const idOf = (name: (typeof names)[number]) => ids.get(name) ?? "";
  const path = `/campfire/campaigns/${campaign.id}`;
  const take = (who: Person, step: FightStep) => as(who).call(`POST ${path}/combat`, step);
  /** "14 Owl*, – Pim": the star is for whoever has the turn. */
  const orderFor = async (who: Person) => {
    // Asks over the route, so the answer holds just what this person may know. Without a fight the
    // result is undefined.
    const { combat }: { combat: Combat | null } = await as(who).call(`GET ${path}`);
    return combat?.entries
      .map(({ tokenId, init, name }) => {
        return `${init ?? "–"} ${name}${tokenId === combat.current ? "*" : ""}`;
      })
      .join(", ");
  };
  return { ...friends, campaign, scene, idOf, take, orderFor };
}

test("a fight from the first roll to the last, with what each may know of it", async () => {
  const { server, ada, bo, campaign, scene, idOf, take, orderFor } = await sitDown();
  const [pim, goblin, owl, ghoul] = [idOf("Pim"), idOf("Goblin"), idOf("Owl"), idOf("Ghoul")];
  const both = async () => [await orderFor(ada), await orderFor(bo)];
  // Used in order: the goblin rolls 14, the owl 10 + 4 = 14, and the last 14 waits for Pim.
  server.loadDice(14, 10, 14);
  await take(ada, { op: "start" });
  expect(await orderFor(ada)).toBe("14 Owl, 14 Goblin, – Pim");
  // Adds no roll, as Pim is left to his player. Nobody has the turn until Bo has rolled.
  await take(ada, { op: "rollAll" });
  await take(bo, { op: "roll", tokenId: pim });
  expect(await orderFor(bo)).toBe("14 Owl*, 14 Goblin, 14 Pim");
  expect(campaign.rolls.map(({ label }) => label)).toEqual([
    "Initiative for Pim",
    "Initiative for Owl",
    "Initiative for Goblin",
  ]);

  // A ghoul comes from the dark, and nobody but Ada knows.
  server.loadDice(20);
  // The ghoul's 20 puts it above the owl, but the turn stays where it was. Its roll is for the
  // game master alone.
  await take(ada, { op: "add", tokenIds: [ghoul] });
  expect(await both()).toEqual([
    "20 Ghoul, 14 Owl*, 14 Goblin, 14 Pim",
    "14 Owl*, 14 Goblin, 14 Pim",
  ]);
  expect(campaign.rolls[0]?.visibility).toBe("gm");

  await take(ada, { op: "reorder", tokenIds: [ghoul, owl, pim, goblin] });
  // Two actions of cost 1 use up the owl's 2, so the third is refused.
  for (const cost of [1, 1]) await take(ada, { op: "legendary", tokenId: owl, cost });
  expect(await take(ada, { op: "legendary", tokenId: owl, cost: 1 })).toBe(400);
  await take(ada, { op: "next" });
  // The turn goes from Pim to the goblin, back to Pim and to the goblin again. Its timers count
  // down just once for that: prone goes from 1 to nothing, blinded from 2 to 1.
  for (const [who, op] of [
    [bo, "next"],
    [ada, "prev"],
    [ada, "next"],
  ] as const)
    await take(who, { op });
  expect(scene.tokens.get(goblin)).toMatchObject({
    conditions: ["blinded"],
    conditionTimers: { blinded: 1 },
  });
  await take(ada, { op: "next" });
  // The turn has come round to the hidden ghoul, so Bo sees the order without a star.
  expect(await both()).toEqual([
    "20 Ghoul*, 14 Owl, 14 Pim, 14 Goblin",
    "14 Owl, 14 Pim, 14 Goblin",
  ]);
  await take(ada, { op: "next" });
  // Round 2 has reached the owl, and its spent legendary actions are cleared.
  expect(campaign.fight).toMatchObject({ round: 2, current: owl });
  expect(campaign.fight?.entries[1]?.legendaryUsed).toBeUndefined();

  // Whoever is taken from the map leaves the fight, and the next one has the turn.
  server.removeToken(ada, owl);
  expect(await orderFor(bo)).toBe("14 Pim*, 14 Goblin");
  // Steps back from Pim to the ghoul, which then drops to the end with its 1 and keeps the turn.
  await take(ada, { op: "prev" });
  await take(ada, { op: "set", tokenId: ghoul, init: 1 });
  expect(await both()).toEqual(["14 Pim, 14 Goblin, 1 Ghoul*", "14 Pim, 14 Goblin"]);
  server.changeToken(ada, ghoul, { layer: "tokens" });
  // Adding a token already in the fight neither doubles it nor rolls for it anew. Now that it is
  // off the hidden layer, Bo sees it.
  await take(ada, { op: "add", tokenIds: [ghoul] });
  expect(await orderFor(bo)).toBe("14 Pim, 14 Goblin, 1 Ghoul*");
  await take(ada, { op: "end" });
  expect(await both()).toEqual([undefined, undefined]);
});

test("each may do only what is theirs", async () => {
  const { ada, bo, cy, idOf, take } = await sitDown();
  const pim = idOf("Pim");
  await take(ada, { op: "start" });
  // Pim has not rolled yet, which is why Ada's "next" gets 400. She may not roll for him either,
  // although she runs the table.
  const refused: [who: Person, step: FightStep, status: number][] = [
    [ada, { op: "start" }, 409],
    [ada, { op: "next" }, 400],
    [ada, { op: "roll", tokenId: pim }, 403],
    [cy, { op: "roll", tokenId: pim }, 403],
    [bo, { op: "rollAll", rest: true }, 403],
    [bo, { op: "set", tokenId: pim, init: 30 }, 403],
    [bo, { op: "end" }, 403],
  ];
  // Person and step are compared along with the status, so a failure tells which case it was.
  for (const [who, step, status] of refused)
    expect([who.username, step, await take(who, step)]).toEqual([who.username, step, status]);
  await take(bo, { op: "roll", tokenId: pim });
  expect(await take(bo, { op: "roll", tokenId: pim })).toBe(409);
  for (const op of ["next", "dash", "undoMove"] as const)
    expect([op, await take(cy, { op })]).toEqual([op, 403]);
});
