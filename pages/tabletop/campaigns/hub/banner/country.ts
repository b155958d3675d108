// Where a party rests between its evenings: each campaign has a country of its own, the same every time.
import { type Draw, seeded } from "../../../../constellations/basics/ways/seeds";
import { hashOf } from "../../../../foundation/text/hash";
import type { Pine } from "../../../basics/pine";

export const WIDTH = 1440;
export const HEIGHT = 240;
/** How far down the clearing lies. */
export const GROUND = 190;

/** What light is left: in the sky from above to below, on the mountains, the hills before them, and the wood. */
const DUSKS = [
  { high: "#130e1a", low: "#8a4530", far: "#4c2a2c", hills: "#2f1c1f", wood: "#170f0f" },
  { high: "#0a131f", low: "#367571", far: "#1f454c", hills: "#142c33", wood: "#0c161a" },
  { high: "#110d24", low: "#75508c", far: "#402f5e", hills: "#271d3d", wood: "#130e1e" },
  { high: "#0a1122", low: "#5279a8", far: "#2a466f", hills: "#1a2c4a", wood: "#0c1424" },
  { high: "#0d1310", low: "#7d8450", far: "#3d4a34", hills: "#242e22", wood: "#101510" },
  { high: "#160d1c", low: "#a5545c", far: "#5a3046", hills: "#361e30", wood: "#180f18" },
] as const;

/** Peaks and valleys in turn, roughened by halves: the later ones move the line less. */
function ridge(draw: Draw, [top, foot]: [number, number], peaks: number, roughness: number) {
  const turn = (at: number) => (at % 2 ? top + draw() * 0.5 * (foot - top) : foot - draw() * 12);
  let line = Array.from({ length: 2 * peaks + 1 }, (_, at) => turn(at));
  for (let reach = roughness * (foot - top); reach > 2; reach /= 2) {
    line = line.flatMap((y, at) => {
      const before = line[at - 1];
      return before === undefined ? y : [(before + y) / 2 + (draw() - 0.5) * reach, y];
    });
  }
  return line;
}

const heightAt = (line: readonly number[], x: number): number =>
  line[Math.round((x / WIDTH) * (line.length - 1))] ?? GROUND;

function outlineOf(line: readonly number[]): string {
  const step = WIDTH / (line.length - 1);
  return `M0 ${HEIGHT}${line.map((y, at) => `L${Math.round(at * step)} ${y.toFixed(1)}`).join("")}V${HEIGHT}z`;
}

export function countryOf(campaignId: string) {
  const draw = seeded(hashOf(campaignId));
  const between = (least: number, most: number) => least + draw() * (most - least);
  const dusk = DUSKS[Math.floor(draw() * DUSKS.length)] ?? DUSKS[0];
  const far = ridge(draw, [84, 152], 5, 0.5);
  const hills = ridge(draw, [150, 176], 3, 0.24);
  const camp = between(800, 960);
  const landmark = between(1080, 1300);
  return {
    dusk,
    far: outlineOf(far),
    hills: outlineOf(hills),
    camp,
    moon: { x: between(520, 760), y: between(62, 86), size: between(12, 18) },
    stars: Array.from({ length: 60 }, () => ({
      x: between(0, WIDTH),
      y: between(4, 130),
      size: between(0.5, 1.3),
    })),
    landmark: {
      kind: Math.floor(draw() * 3),
      x: landmark,
      y: heightAt(hills, landmark),
    },
    pines: Array.from(
      { length: 44 },
      (): Pine => [between(0, WIDTH), between(GROUND + 4, GROUND + 14), between(30, 84)],
    ).filter(([x]) => Math.abs(x - camp) > 150 && Math.abs(x - landmark) > 40),
  };
}
