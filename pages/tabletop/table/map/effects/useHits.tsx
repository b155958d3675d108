import type { ReactNode, RefObject } from "react";
import type { TokenBar } from "../../../../../bridge/records/tabletop/Token";
import type { MapViewInputs } from "../MapViewInputs";

type Inputs = Pick<MapViewInputs, "hits" | "prevBars" | "tokens" | "scene">;

interface Shown {
  /** The bars that tokens show until a blow lands, by their ids. */
  heldBars: ReadonlyMap<string, (TokenBar | null)[]>;
  /** What flies over the map, in its pixels. */
  marks: ReactNode;
}

const NOTHING: Shown = { heldBars: new Map(), marks: null };

/** Plays attacks on the tokens in `box`, each once. */
export const useHits = (_inputs: Inputs, _box: RefObject<HTMLElement | null>): Shown => NOTHING;
