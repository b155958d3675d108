import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

const CELL = 70;
const room = (x: number, y: number, w: number, h: number): [number, number][] => [
  [x * CELL, y * CELL],
  [(x + w) * CELL, y * CELL],
  [(x + w) * CELL, (y + h) * CELL],
  [x * CELL, (y + h) * CELL],
];

test("a turn pays for its own token's moves, and gets back what the last one cost", async () => {
  const { server, ada, bo, cy, as } = await startWithFriends();
  const chat = server.createGroup(ada, [bo, cy]);
  const campaign = server.makeCampaign(ada, chat, { scene: null });
  const scene = server.addScene(campaign, {
    built: {
      floors: [],
      walls: [],
      objects: [],
      notes: [],
      terrain: [
        { id: "mud", kind: "difficult", points: room(3, 0, 1, 1) },
        { id: "trap", kind: "difficult", points: room(0, 1, 9, 9), hidden: true },
      ],
    },
  });
  server.changeCampaign(ada, campaign, { settings: { diagonal: "5-10" } });
  const hero = server.addToken(scene, { x: 0, y: 0, controlledBy: [bo.id] });
  const goblin = server.addToken(scene, { x: 0, y: 700 });
  server.loadDice(1, 20);
  server.startFight(ada, campaign);

  const step = async (who: typeof bo, op: "dash" | "undoMove") => {
    const answer = await as(who).call(`POST /campfire/campaigns/${campaign.id}/combat`, { op });
    return answer.combat?.entries[0] ?? answer;
  };
  const go = async (
    who: typeof bo,
    { id }: typeof hero,
    x: number,
    y: number,
    path?: number[][],
  ) => {
    const change = { x: x * CELL, y: y * CELL, path };
    await as(who).call(`PATCH /campfire/tokens/${id}`, change);
    return campaign.fight?.entries[0]?.moved;
  };
  expect(await step(bo, "undoMove")).toBe(409);
  expect(await go(bo, hero, 2, 0)).toBe(10);
  expect(await go(bo, hero, 4, 0)).toBe(25);
  expect(await go(ada, goblin, 9, 9)).toBe(25);
  // Down and up again, across two corners, and over what players don't see.
  expect(await go(bo, hero, 6, 0, [[5.5 * CELL, 1.5 * CELL]])).toBe(40);

  expect([await step(cy, "dash"), await step(cy, "undoMove")]).toEqual([403, 403]);
  expect(await step(bo, "dash")).toMatchObject({ moved: 40, dashed: true });
  expect(await step(bo, "undoMove")).toMatchObject({ moved: 25, dashed: true });
  expect(scene.tokens.get(hero.id)).toMatchObject({ x: 4 * CELL, y: 0 });
  expect(await step(ada, "undoMove")).toBe(409);
  server.pauseTable(ada, campaign);
  expect(await go(ada, hero, 5, 0)).toBe(30);
  expect([await step(bo, "undoMove"), await step(bo, "dash")]).toEqual([403, 403]);
});
