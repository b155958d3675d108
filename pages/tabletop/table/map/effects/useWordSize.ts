import { type PanZoom, useDrawnByView } from "../../../basics/map/panZoom";
import { within } from "../../../rules/arithmetic";

/**
 * For a group on the map: its words stay readable from afar, and grow with what is looked at closely.
 * `size` is what they have on screen then.
 */
export const useWordSize = (panZoom: PanZoom, size: number) =>
  useDrawnByView<SVGGElement>(panZoom, ({ style }, { z }) => {
    style.fontSize = `${size / within(0.45, z, 1)}px`;
  });
