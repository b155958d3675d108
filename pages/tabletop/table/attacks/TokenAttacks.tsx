import type { Token } from "../../../../bridge/records/tabletop/Token";

/** A button for each attack of whom a token stands for. */
export function TokenAttacks(_: { token: Token }) {
  return null;
}
