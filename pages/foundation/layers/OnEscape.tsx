import { use } from "react";
import { Around } from "./around";
import { Covered } from "./Coverable";
import type { LayerOptions } from "./stack";
import { useLayer } from "./useLayer";

interface Props extends Pick<LayerOptions, "onKey"> {
  onEscape: () => void;
}

/**
 * Takes Escape for as long as it is drawn and no newer layer is open. `onKey` hears the keys of the layer
 * below before that does: one that it takes has its default prevented.
 */
export function OnEscape({ onEscape, onKey }: Props) {
  useLayer({ onClose: onEscape, onKey, covered: use(Covered), around: use(Around) });
  return null;
}
