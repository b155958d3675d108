// What others hear or see of me goes on wherever I look. Where a screen has no sign of it, it floats over that.
import { use, useLayoutEffect } from "react";
import { create } from "zustand";
import { Covered } from "../../foundation/layers/Coverable";

type Ongoing = "call" | "stage" | "broadcast";

/** How many signs of each are on screen. */
const useSigns = create<Record<Ongoing, number>>(() => ({ call: 0, stage: 0, broadcast: 0 }));

export const useHasSign = (of: Ongoing) => useSigns((signs) => signs[of] > 0);

/** For what shows it by itself. */
export function useSign(of: Ongoing, isShown = true): void {
  const isSeen = !use(Covered) && isShown;
  useLayoutEffect(() => {
    if (!isSeen) return;
    const count = (by: number) => useSigns.setState((signs) => ({ [of]: signs[of] + by }));
    count(1);
    return () => count(-1);
  }, [of, isSeen]);
}

const useHolder = create<{ holder: HTMLElement | null }>(() => ({ holder: null }));

/** Where it floats, without a picture, while something lies over all else in the window. */
export const useFloatHolder = () => useHolder(({ holder }) => holder);

/** As the `ref` of an empty place in what does so. */
export function holdFloat(holder: HTMLElement | null) {
  useHolder.setState({ holder });
  return () => useHolder.setState({ holder: null });
}
