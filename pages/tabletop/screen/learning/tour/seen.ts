// Each role has a tour of its own, which begins by itself until it was seen on this computer.
import { writeMark } from "../../../../foundation/storage";

const keyOf = (isGm: boolean) => `campfire.tour.${isGm ? "gm" : "player"}`;

/** What can't be read counts as seen: else the tour would begin at every visit. */
export function tourSeen(isGm: boolean): boolean {
  try {
    return localStorage.getItem(keyOf(isGm)) === "done";
  } catch {
    return true;
  }
}

export const markSeen = (isGm: boolean): void => writeMark(keyOf(isGm), "done");
