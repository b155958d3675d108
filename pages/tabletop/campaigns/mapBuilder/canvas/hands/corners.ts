// A room that is set corner by corner.
import { SAME_PLACE } from "../../../../basics/map/unsteady";
import { addPiece } from "./adding";
import type { MapPointer } from "./gesture";
import type { Workplace } from "./workplace";

export function setCorner({ panZoom, underway }: Workplace, press: MapPointer): void {
  const { corners } = underway.store.getState();
  const [x, y] = press.place;
  // Without a corner the distance is infinite, so the first press always counts.
  const [lastX, lastY] = corners.at(-1)?.place ?? [Infinity, Infinity];
  // The second press of a double click lands here and adds no corner twice. The limit is in window
  // pixels, so it is converted at the present zoom.
  if (Math.hypot(x - lastX, y - lastY) <= panZoom.toMap(SAME_PLACE)) return;
  underway.store.setState({ corners: [...corners, press], next: press });
}

export const dropCorners = ({ underway }: Workplace): void =>
  underway.store.setState({ corners: [], next: null });

export function finishCorners(workplace: Workplace): void {
  const { open, desk, underway } = workplace;
  const points = underway.store.getState().corners.map(({ snapped }) => snapped);
  // Cleared even if fewer than three corners make no room, so finishing again adds nothing.
  dropCorners(workplace);
  if (points.length >= 3) addPiece(open, "floors", { points, material: desk.getState().material });
}
