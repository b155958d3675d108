import type { Token } from "../../../../bridge/records/tabletop/Token";

/** All of one token that its viewer may see and change. Made anew for each. */
export function TokenCard(_: { token: Token }) {
  return null;
}
