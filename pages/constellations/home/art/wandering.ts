// The ways of the fireflies over the dashboard. Each wanders around its own spot, while the others rest.
import { seeded } from "../../basics/ways/seeds";

const SEED = 23;
/** How long each wanders before the next sets out. */
export const TURN_MS = 32_000;
/** Between two of them it flies straight. */
const STEPS = 48;
/** The sprite looks a little upwards. */
const TILT = 35;

/** In percent of the sky; the width in pixels. */
const SPOTS = [
  { x: 72, y: 18, width: 18 },
  { x: 10, y: 76, width: 14 },
  { x: 90, y: 84, width: 16 },
  { x: 40, y: 12, width: 12 },
  { x: 60, y: 62, width: 15 },
];

const draw = seeded(SEED);
const FULL = 2 * Math.PI;

/** In pixels. Two swings over one another, the second twice as fast: so the way ends where it began. */
function swing(leastFar: number, leastNear: number) {
  const [far, near] = [leastFar * (1 + draw()), leastNear * (1 + draw())];
  const [one, two] = [draw() * FULL, draw() * FULL];
  return (turn: number) => far * Math.sin(turn + one) + near * Math.sin(2 * turn + two);
}

/** It sets out slowly, and comes slowly to rest. */
const turnAt = (part: number) => FULL * part - Math.sin(FULL * part);

function wayOf(): Keyframe[] {
  const x = swing(75, 22);
  const y = swing(48, 14);
  let heading = 0;
  return Array.from({ length: STEPS + 1 }, (_, step) => {
    const turn = turnAt(step / STEPS);
    const ahead =
      (Math.atan2(y(turn + 0.01) - y(turn), x(turn + 0.01) - x(turn)) * 360) / FULL + TILT;
    // The short way round.
    heading = step === 0 ? ahead : heading + ((((ahead - heading) % 360) + 540) % 360) - 180;
    return {
      transform: `translate(${x(turn).toFixed(1)}px, ${y(turn).toFixed(1)}px) rotate(${heading.toFixed(1)}deg)`,
    };
  });
}

export const WANDERERS = SPOTS.map((spot) => ({ ...spot, way: wayOf() }));
