/*
 * Tests a campaign's table through the apps of its three people: what players get to see, how loot
 * is shared out, what a co-game master may do and how an evening is counted. Each test starts with
 * `sitDown`, sets the scene directly on `server`, and then goes through `call`, which gives a
 * refused request's status as a bare number.
 */
import { expect, test } from "vitest";
import type { CampaignHub } from "../../bridge/records/tabletop/Hub";
import type { TableState } from "../../bridge/records/tabletop/TableState";
import { startWithFriends } from "./testing";

/** Ada runs a campaign for Bo and Cy. */
async function sitDown() {
  const friends = await startWithFriends();
  const { server, ada, bo, cy, as } = friends;
  const campaign = server.makeCampaign(ada, server.createGroup(ada, [bo, cy]));
  const path = `/campfire/campaigns/${campaign.id}`;
  const [gm, player, other] = [as(ada), as(bo), as(cy)];
  const hubOf = (app: typeof gm): Promise<CampaignHub> => app.call(`GET ${path}/hub`);
  return { ...friends, campaign, path, gm, player, other, hubOf };
}

test("players learn of a campaign what their game master has told them", async () => {
  const { server, ada, campaign, path, gm, player, hubOf } = await sitDown();
  // Four sessions have gone before, so the one added below gets number 5. The story comes back as
  // the recap of a session with number 0.
  await gm.call(`POST ${path}/continue`, {
    sessionsBefore: 4,
    level: 3,
    story: "Once upon a time",
    quests: ["Find the lamp"],
  });
  const { id } = server.addSession(campaign, { recap: "A secret" });
  server.addQuest(campaign, { title: "Hidden", hidden: true });
  server.writeJournal(ada, campaign, { name: "Gulp", gmNotes: "A lamplighter" });
  server.writeJournal(ada, campaign, { name: "Nobody", hidden: true });
  server.addHomebrew(campaign, { kind: "item", name: "Crust", shared: false, data: {} });

  const known = async () => {
    const { sessions, quests, journal } = await hubOf(player);
    return [
      sessions.map(({ number, recap }) => [number, recap]),
      quests.map(({ title }) => title),
      journal.map(({ name, gmNotes }) => name + gmNotes),
    ];
  };
  const told = [0, "Once upon a time"];
  // Session 5 shows up with its recap blank, and the hidden quest and journal entry are missing.
  // `gmNotes` has to be an empty string: "Gulp" and "" make "Gulp", while an undefined one would
  // make "Gulpundefined".
  expect(await known()).toEqual([[told, [5, ""]], ["Find the lamp"], ["Gulp"]]);
  await gm.call(`PATCH /campfire/sessions/${id}`, { recap: "Now you know", post: true });
  expect((await known())[0]).toEqual([told, [5, "Now you know"]]);
  expect((await hubOf(gm)).journal).toHaveLength(2);
  expect(await player.call(`POST ${path}/sessions`, {})).toBe(403);
});

test("the party's coins are split down to the last that divides, and its things find their bearers", async () => {
  const { server, bo, cy, campaign, path, gm, hubOf } = await sitDown();
  const [first, second] = [bo, cy].map((owner) =>
    server.addCharacter(campaign, { name: owner.username, owner }),
  );
  server.addLoot(campaign, { coins: { gp: 7, cp: 1 }, items: [{ name: "Lamp", qty: 2 }] });
  const { each } = await gm.call(`POST ${path}/loot/split`);
  const [item] = (await hubOf(gm)).loot.items;
  await gm.call(`POST ${path}/loot/give`, { itemId: item?.id, characterId: second?.id });
  const { loot } = await hubOf(gm);
  // Of 7 gold, two characters get 3 each and 1 stays behind; a single copper can't be split in
  // two, so it stays whole. No items are left, as giving the lamps without a number moves both.
  expect([each.gp, loot.coins.gp, loot.coins.cp, loot.items]).toEqual([3, 1, 1, []]);
  // Both are read from what `addCharacter` returned, so the server has to change those same
  // objects for this to hold.
  expect([first?.sheet.coins?.gp, second?.sheet.inventory]).toMatchObject([
    3,
    [{ name: "Lamp", qty: 2 }],
  ]);
});

test("a co-game master runs the table too, until the role is taken back", async () => {
  const { bo, ada, path, gm, player } = await sitDown();
  const roleOfBo = async () => ((await player.call(`GET ${path}`)) as TableState).myRole;
  const scene = () => player.call(`POST ${path}/scenes`, {});
  expect(await scene()).toBe(403);
  await gm.call(`PUT ${path}/members/${bo.id}`, { role: "gm" });
  expect(await roleOfBo()).toBe("gm");
  await player.call(`POST ${path}/scenes`, {});
  // The role doesn't reach as far as Ada, who made the campaign: a co-game master can't take hers
  // away.
  expect(await player.call(`PUT ${path}/members/${ada.id}`, { role: "player" })).toBe(403);
  await gm.call(`PUT ${path}/members/${bo.id}`, { role: "player" });
  // The entries are awaited in order, so the scene is tried with the role already taken back.
  expect([await roleOfBo(), await scene()]).toEqual(["player", 403]);
});

test("what happens on an evening is in its numbers, and in the draft of its recap", async () => {
  const { server, ada, campaign, gm, hubOf } = await sitDown();
  const { id } = server.addSession(campaign, { startsAt: new Date().toISOString() });
  // Has to come before the roll: the count of crits and the sentence in the draft both rest on
  // this 20.
  server.loadDice(20);
  server.roll(ada, campaign, "1d20");
  const { sessions } = await hubOf(gm);
  expect(sessions[0]?.stats.crits).toBe(1);
  const { draft } = await gm.call(`POST /campfire/sessions/${id}/draft`);
  expect(draft).toContain("a natural 20.");
});
