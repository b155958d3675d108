import { countOf, dyingAway, makeFilter, RATE, type Samples } from "./samples";
import type { Room } from "./score";

/** The ways from wall to wall, in samples. As primes they never fall in step and ring. */
const WAYS = [601, 809, 1013, 1259, 1493, 1777, 2053, 2399];
/** The walls are soft: they give back little above this pitch. */
const DULL_ABOVE = 3200;

/** The sound with the echo of a room, in which every way feeds all the others. */
export function inRoom(dry: Samples, { rings, strength }: Room): Samples {
  const ways = WAYS.map((length, index) => ({
    onItsWay: new Float32Array(length),
    kept: dyingAway(length / RATE, rings),
    sign: index % 2 === 0 ? 1 : -1,
    dull: makeFilter(),
    arrived: 0,
  }));

  return new Float32Array(dry.length + countOf(rings)).map((_, index) => {
    const sample = dry[index] ?? 0;
    let [all, echo] = [0, 0];
    for (const way of ways) {
      const sent = way.onItsWay[index % way.onItsWay.length] ?? 0;
      way.arrived = way.kept * way.dull(sent, DULL_ABOVE).low;
      all += way.arrived;
      echo += way.sign * way.arrived;
    }
    for (const { onItsWay, arrived } of ways) {
      onItsWay[index % onItsWay.length] = sample + arrived - (2 * all) / ways.length;
    }
    return sample + (strength * echo) / ways.length;
  });
}
