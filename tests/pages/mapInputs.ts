import type { MapViewInputs } from "../../pages/tabletop/table/map/MapViewInputs";
import { aScene } from "../tabletopRecords";

/** For a map without tokens, on which a player has chosen nothing yet. */
export const mapInputs = (changes: Partial<MapViewInputs> = {}): MapViewInputs => ({
  scene: aScene(),
  tokens: [],
  isGm: false,
  isParty: () => false,
  canMove: () => true,
  tool: "select",
  fogMode: "reveal",
  templateFt: 20,
  selectedId: null,
  targetId: null,
  activeTokenId: null,
  hits: [],
  prevBars: new Map(),
  pings: [],
  nameOf: () => "Wren",
  onSelect: () => {},
  onTarget: () => {},
  onDragLive: () => {},
  onDrop: () => {},
  onPing: () => {},
  onFogShape: () => {},
  ...changes,
});
