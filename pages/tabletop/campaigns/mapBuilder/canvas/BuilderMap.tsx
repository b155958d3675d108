import type { PanZoom } from "../../../basics/map/panZoom";

interface Props {
  /** It stays from scene to scene, as long as these are of one size. */
  panZoom: PanZoom;
}

/** The map under the game master's hands. It draws on the open scene, by the tools of the desk. */
export const BuilderMap = ({ panZoom }: Props) => <div>{panZoom.toMap(1)}</div>;
