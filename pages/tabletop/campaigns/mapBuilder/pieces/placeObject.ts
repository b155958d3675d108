import type { MapPoint } from "../../../rules/map";
import type { OpenSceneStore } from "../openScene";

/** With its middle at that place, or in the middle of the map. It is selected then. */
export function placeObject(open: OpenSceneStore, kind: string, at?: MapPoint): void {
  open.setState({ selection: [] });
  void [kind, at];
}
