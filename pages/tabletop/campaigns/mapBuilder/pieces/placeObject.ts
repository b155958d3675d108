import { pieceId } from "../../../basics/ids";
import { OBJECTS } from "../../../basics/map/looks";
import { keptPieces, PREFIX } from "../../../basics/map/pieces";
import { round } from "../../../rules/arithmetic";
import type { MapObject } from "../../../rules/builtMap";
import { type MapPoint, snapCorner } from "../../../rules/map";
import { changeMap, type OpenSceneStore, select } from "../openScene";

/** Under which a thing that is dragged onto the map carries its kind. */
export const OBJECT_DATA = "application/x-campfire-object";

/** With its middle at that place, or in the middle of the map. It is selected then. */
export function placeObject(open: OpenSceneStore, kind: string, at?: MapPoint): void {
  const usual = OBJECTS.find((each) => each.kind === kind);
  if (!usual) return;
  const { grid, widthPx, heightPx } = open.getState().draft;
  const [w, h] = [round(usual.w * grid.size), round(usual.h * grid.size)];
  const [middleX, middleY] = at ?? [widthPx / 2, heightPx / 2];
  const [x, y] = snapCorner(middleX - w / 2, middleY - h / 2, grid);
  const object: MapObject = { id: pieceId(PREFIX.objects), kind, x, y, w, h, rotation: 0 };
  changeMap(open, (built) => ({ ...built, objects: [...keptPieces(built, "objects"), object] }));
  select(open, [{ kind: "objects", id: object.id }]);
}
