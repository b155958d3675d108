// What comes of moving a role: the ids of all that I may move, in their new order.
import type { Detail } from "../../basics/details";
import { rolesBelowMe } from "../../basics/rights";

type Known = Pick<Detail, "roles" | "me">;

const idsBelowMe = (detail: Known) => rolesBelowMe(detail).map(({ id }) => id);

/** It stands directly above another, or last where that can't be moved anymore. */
export function orderAbove(detail: Known, id: string, otherId: string): string[] {
  const others = idsBelowMe(detail).filter((each) => each !== id);
  const place = others.indexOf(otherId);
  return others.toSpliced(place < 0 ? others.length : place, 0, id);
}

/** It stands one place higher or lower, if there is one. */
export function orderStepped(detail: Known, id: string, step: -1 | 1): string[] {
  const ids = idsBelowMe(detail);
  const place = Math.max(0, ids.indexOf(id) + step);
  return ids.filter((each) => each !== id).toSpliced(place, 0, id);
}
