// How those in the cellar are doing, since the light came down to them.
import type { Token } from "../../../../bridge/records/tabletop/Token";
import type { Server } from "../../server";
import type { Person } from "../../world/people";
import type { KeptScene } from "../../world/tabletop/campaign";

/** By their names. */
const MOODS = new Map<string, (token: Token) => Partial<Token>>([
  // He eats lamps. The second bar counts them.
  [
    "Gulp",
    ({ bars: [health = null] }) => ({
      bars: [health, { value: 1, max: 3, color: "#ffb347", show: "gm" }, null],
    }),
  ],
  // It is his watch.
  ["Snuff", () => ({ conditions: ["unconscious"], conditionTimers: { unconscious: 100 } })],
  // He has seen the barrel move.
  ["Wick", () => ({ conditions: ["frightened"], conditionTimers: { frightened: 3 } })],
  ["Old Glim", () => ({ elevation: 10, aura: { radiusFt: 10, color: "#ffd27a" } })],
]);

export function setMoods(server: Server, gm: Person, scene: KeptScene | null): void {
  for (const token of [...(scene?.tokens.values() ?? [])]) {
    const mood = MOODS.get(token.name)?.(token);
    if (mood) server.changeToken(gm, token.id, mood);
  }
}
