// The picture that the nebulas of a constellation make on its card: for each a star, from left to right.
import type { SkyEntry } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Draw } from "../../basics/ways/seeds";

const STARS_MIN = 3;
const STARS_MAX = 7;

interface ChartStar {
  /** As parts of the picture's width and height. */
  x: number;
  y: number;
  /** People write or talk there. */
  big: boolean;
  /** It has news. */
  bright: boolean;
}

/** Its own for each id, and the same each time. */
function drawFor(id: string): Draw {
  let seed = 2166136261;
  for (let at = 0; at < id.length; at++) seed = Math.imul(seed ^ id.charCodeAt(at), 16777619);
  return () => {
    seed = (seed + 0x6d2b79f5) | 0;
    let mixed = Math.imul(seed ^ (seed >>> 15), seed | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

const rounded = (part: number) => Math.round(part * 1000) / 1000;

/** Each star is linked to the next. Without a sky they are made up, and the first is big. */
export function starChartFor(id: string, sky: readonly SkyEntry[]): ChartStar[] {
  const draw = drawFor(id);
  const count =
    sky.length > 0
      ? Math.min(Math.max(sky.length, STARS_MIN), STARS_MAX)
      : 4 + Math.floor(draw() * 3);
  return Array.from({ length: count }, (_, index) => {
    const nebula = sky[index];
    return {
      x: rounded(0.08 + (0.84 * (index + 0.5)) / count + ((draw() - 0.5) * 0.5) / count),
      y: rounded(0.15 + draw() * 0.7),
      big: nebula ? nebula.chatting || nebula.voice > 0 : index === 0,
      bright: nebula?.news ?? false,
    };
  });
}
