// A game master draws a cellar, from the first room to what players see of it.
import { expect } from "vitest";
import { builderMap, dragOnMap, drawnPieces, type Place } from "./support/builderMap";
import { journey } from "./support/journey";
import { button, signIn } from "./support/steps";
import { joinTable } from "./support/tabletop";

const box = (left: number, top: number, right: number, bottom: number): Place[] => [
  [left, top],
  [right, top],
  [right, bottom],
  [left, bottom],
];

journey("a game master draws a map by hand", async (stage) => {
  const { server, start } = stage;
  const wren = server.addPerson({ username: "wren" });
  const chat = server.addChat({ members: [wren], name: "Lanterns" });
  const campaign = server.makeCampaign(wren, chat, { tokens: [{ name: "Wolf", x: 70, y: 70 }] });
  const { page } = await start();
  await signIn(page, wren);
  await joinTable(stage, page, wren, campaign);
  await button(page, "Map builder").click();
  await builderMap(page).getByText("Wolf").waitFor();
  const drag = (from: Place, ...way: Place[]) => dragOnMap(page, from, ...way);
  const take = (tool: string) => button(page, tool).click();

  await take("Draw a room");
  await drag([205, 215], [420, 300], [485, 415]);
  await take("Draw walls");
  await drag([350, 210], [350, 430]);
  await take("Difficult terrain and water");
  await drag([560, 210], [700, 350]);
  await take("GM note");
  await drag([250, 250]);
  await take("Draw walls");
  await drag([700, 700], [900, 700]);
  await page.keyboard.press("Control+z");
  await expect.poll(() => drawnPieces(page, "walls").count()).toBe(1);

  // The room goes down by a cell, and grows by its corner.
  await take("Select");
  await drag([400, 250], [400, 320]);
  await drag([490, 490], [560, 560]);
  // A pull on the ground moves no piece, only the map.
  await drag([1200, 100], [1250, 150]);
  await button(page, "Fit the map").click();

  // With the last corner comes a double click.
  await take("Draw a room");
  await page.keyboard.down("Shift");
  await drag([840, 140]);
  await page.keyboard.up("Shift");
  await drag([1120, 140]);
  await drag([1120, 420]);
  await drag([1120, 420]);
  await page.keyboard.press("Enter");
  await expect.poll(() => drawnPieces(page, "floors").count()).toBe(2);

  await button(page, "Preview as a player").click();
  await page.getByText(/^Preview: what players see/).waitFor();
  await drawnPieces(page, "notes").waitFor({ state: "detached" });
  await drag([400, 350], [500, 350]);
  await button(page, "Back to editing").click();
  await drawnPieces(page, "notes").waitFor();

  await button(page, "Save scene").click();
  const pointsOf = (pieces: { points: Place[] }[] = []) => pieces.map(({ points }) => points);
  await expect.poll(() => pointsOf(campaign.scene?.built.floors)).toHaveLength(2);
  const { floors, walls, terrain, notes } = campaign.scene?.built ?? {};
  expect({
    floors: pointsOf(floors),
    walls: pointsOf(walls),
    terrain: pointsOf(terrain),
    notes: notes?.map(({ x, y }) => [x, y]),
  }).toEqual({
    floors: [
      box(210, 280, 560, 560),
      [
        [840, 140],
        [1120, 140],
        [1120, 420],
      ],
    ],
    walls: [
      [
        [350, 210],
        [350, 420],
      ],
    ],
    terrain: [box(560, 210, 700, 350)],
    notes: [[250, 250]],
  });
});
