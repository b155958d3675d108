import { DOUBLE_CLICK_MS } from "../../../basics/map/unsteady";
import type { MapViewInputs } from "../MapViewInputs";

/**
 * A double click on the target of an attack strikes once. Its second half would select them in place of the
 * attacker, and take the mark of a target off them again. Tells of each choice whether it is that half.
 */
export function createDoubleStrikes() {
  let struck = { id: "", at: -Infinity };
  return (id: string | null, aim: MapViewInputs["aim"]): boolean => {
    const at = performance.now();
    const isSecondHalf = id === struck.id && at - struck.at < DOUBLE_CLICK_MS;
    const isStruck = isSecondHalf || (aim && id !== aim.attackerId);
    if (id !== null && isStruck) struck = { id, at };
    return isSecondHalf;
  };
}
