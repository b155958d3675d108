import { useState } from "react";
import { entering } from "./entrances";

/** The mark of a badge that comes where there was none. A count that is still loading is undefined. */
export function useEnteringCount(count: number | undefined) {
  const [wasNone, setWasNone] = useState(count === 0);
  if (count === 0 && !wasNone) setWasNone(true);
  return wasNone ? entering("pop") : undefined;
}
