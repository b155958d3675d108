// What a game master builds ahead on a layer, and when a player comes to see it.
import { expect } from "vitest";
import { journey } from "./support/journey";
import { button, heading } from "./support/steps";
import { gatherTwo, startAtTable } from "./support/tabletop";

const CHEST = "[data-piece='objects:chest']";

const hall: [number, number][] = [
  [0, 0],
  [700, 0],
  [700, 490],
  [0, 490],
];

journey("a game master hides a chest on a layer until the party finds it", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat, {
    scene: {
      built: {
        floors: [{ id: "hall", points: hall, material: "wood" }],
        walls: [],
        objects: [{ id: "chest", kind: "chest", x: 280, y: 210, w: 140, h: 98, rotation: 0 }],
        notes: [],
      },
    },
  });
  const { scene } = campaign;
  if (!scene) throw new Error("There is no scene.");
  const [hers, his] = await startAtTable(stage, campaign, milo);
  await his.locator(CHEST).waitFor();

  await button(hers, "Map builder").click();
  await button(hers, "Select").click();
  const canvas = hers.getByRole("application", { name: "Map builder canvas" });
  await canvas.locator(CHEST).click();
  await heading(hers, "Selected object").waitFor();
  await button(hers, "+ New layer (starts hidden)").click();
  await hers.getByLabel("Layer name").fill("Treasure");
  await hers.getByLabel("Layer", { exact: true }).selectOption("Treasure (hidden)");
  // Until she saves, it is hers alone.
  expect(await his.locator(CHEST).count()).toBe(1);
  await button(hers, "Save scene").click();
  await his.locator(CHEST).waitFor({ state: "detached" });

  const [layer] = scene.built.layers ?? [];
  server.showLayer(wren, scene, layer?.id ?? "");
  await his.locator(CHEST).waitFor();

  await button(hers, "Treasure: hidden from players. Show it").click();
  await button(hers, "Treasure: players see it. Hide it").click();
  await button(hers, "Save scene").click();
  await his.locator(CHEST).waitFor({ state: "detached" });
});
