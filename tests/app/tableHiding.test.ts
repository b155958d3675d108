// What a game master keeps from the players, and how she stops the game for all of them.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "./support/journey";
import { button } from "./support/steps";
import { gatherTwo, startAtTable, token } from "./support/tabletop";

const points: [number, number][] = [
  [0, 0],
  [700, 0],
  [700, 490],
];

journey("a game master hides and shows, and pauses the table", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat, {
    scene: {
      built: {
        floors: [{ id: "vault", points, material: "wood", hidden: true }],
        walls: [{ id: "gate", points, door: { state: "closed" }, layer: "gates" }],
        objects: [],
        notes: [],
        layers: [{ id: "gates", name: "Gates" }],
      },
    },
    tokens: [
      { name: "Milo", x: 70, y: 70, controlledBy: [milo.id] },
      { name: "Goblin", x: 280, y: 70 },
      { name: "Wolf", x: 490, y: 70, layer: "gm" },
    ],
  });
  const [hers, his] = await startAtTable(stage, campaign, milo);
  const opener = (page: Page) => page.getByRole("button", { name: /^Hidden · |^Hide & show/ });
  const seen = () => {
    const { walls, floors } = campaign.scene?.built ?? { walls: [], floors: [] };
    return [floors[0]?.hidden ?? false, walls.length];
  };

  expect(await opener(hers).textContent()).toBe("Hidden · 2");
  await opener(hers).click();
  await button(hers, "Show: Wolf").click();
  await token(his, "Wolf").waitFor();
  await hers.getByRole("button", { name: "Hide a creature" }).click();
  expect(await button(hers, "Hide: Milo").count()).toBe(0);
  await button(hers, "Hide: Goblin").click();
  await token(his, "Goblin").waitFor({ state: "detached" });

  // Two changes of the same map, one right after the other: neither takes back the other.
  await button(hers, "Hide: Gates").click();
  await button(hers, "Show: Wood room").click();
  await button(hers, "Show to players: Gates").waitFor();
  await expect.poll(seen).toEqual([false, 1]);
  await expect.poll(() => campaign.scene?.built.layers?.[0]?.hidden).toBe(true);
  await button(hers, "Show everything").click();
  await expect.poll(() => campaign.scene?.built.layers?.[0]?.hidden).toBeUndefined();
  await hers.keyboard.press("Escape");
  expect(await opener(hers).textContent()).toBe("Hidden · 1");

  await token(his, "Milo").dblclick();
  const card = his.getByRole("region", { name: "Milo" });
  await card.waitFor();
  server.pauseTable(wren, campaign, "Back in 10");
  await his.getByText("paused the game: “Back in 10”.").waitFor();
  const resting = his.locator("[inert] [data-token]").first();
  await resting.waitFor();
  expect(await card.count()).toBe(0);
  await button(hers, "Resume").click();
  await resting.waitFor({ state: "detached" });
  await card.waitFor();
});
