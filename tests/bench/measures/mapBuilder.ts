// A game master moves one of a thousand pieces on a map.
import { setTimeout as sleep } from "node:timers/promises";
import type { BuiltMap } from "../../../pages/tabletop/rules/builtMap";
import type { MapPoint } from "../../../pages/tabletop/rules/map";
import { button, signIn } from "../../app/support/steps";
import { joinTable } from "../../app/support/tabletop";
import { startWithProbe } from "../chats";
import { type Measure, repeat } from "../measure";
import { pull } from "../pull";
import { noteRows } from "../redraws";

/** The table goes on behind it, with a map of its own. */
const PIECE = "[aria-label='Map builder canvas'] [data-piece";
const REST_MS = 200;
const ROWS = 10;
const COLUMNS = 20;
const GAP = 200;

/** In each room a wall, two things and some rubble. */
function layRooms(): BuiltMap {
  const rooms = Array.from({ length: ROWS * COLUMNS }, (_, at) => {
    const [x, y] = [(at % COLUMNS) * GAP, Math.floor(at / COLUMNS) * GAP];
    return { id: String(at), x, y };
  });
  const boxFrom = (x: number, y: number, side: number): MapPoint[] => [
    [x, y],
    [x + side, y],
    [x + side, y + side],
    [x, y + side],
  ];
  const things = (kind: string, inside: number) =>
    rooms.map(({ id, x, y }) => {
      const place = { x: x + inside, y: y + inside, w: 35, h: 35, rotation: 0 };
      return { id: kind + id, kind, ...place };
    });
  return {
    floors: rooms.map(({ id, x, y }) => ({ id, points: boxFrom(x, y, 175), material: "wood" })),
    walls: rooms.map(({ id, x, y }) => ({ id, points: boxFrom(x, y, 175).slice(0, 2) })),
    objects: [...things("barrel", 35), ...things("rock", 105)],
    notes: [],
    terrain: rooms.map(({ id, x, y }) => {
      return { id, kind: "difficult", points: boxFrom(x + 105, y + 35, 35) };
    }),
  };
}

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  const chat = server.addChat({ members: [me], name: "Lanterns" });
  const campaign = server.makeCampaign(me, chat, {
    scene: { widthPx: COLUMNS * GAP, heightPx: ROWS * GAP, built: layRooms() },
  });
  const page = await startWithProbe(bench);
  await signIn(page, me);
  await joinTable({ server }, page, me, campaign);
  await button(page, "Map builder").click();
  await button(page, "Select").click();
  const barrel = await page.locator(`${PIECE}='objects:barrel110']`).boundingBox();
  if (!barrel) throw new Error("The barrel is out of sight");
  const [x, y] = [barrel.x + barrel.width / 2, barrel.y + barrel.height / 2];
  await sleep(2000);

  // Off the grid, where each pixel counts.
  await page.keyboard.down("Alt");
  const frames = await pull(page, { x, y });
  await page.mouse.down();
  let step = 0;
  const redrawn = await repeat(async () => {
    const pieces = await page.evaluateHandle(noteRows, `${PIECE}]`);
    await page.mouse.move(x + 5 * ++step, y);
    await sleep(REST_MS);
    return pieces.evaluate((count) => count());
  });
  return [
    {
      what: "dragging one of 1,000 pieces of a map: a frame",
      unit: "ms",
      samples: frames,
      budget: { median: 34, p95: 34 },
    },
    {
      what: "  pieces redrawn by a step",
      unit: "",
      samples: redrawn((count) => count),
      budget: { worst: 1 },
    },
  ];
};
