// A room to practise in, with somebody to play and somebody to hit.
import type { Scene } from "../../../../../bridge/records/tabletop/Scene";
import type { Token, TokenBar } from "../../../../../bridge/records/tabletop/Token";
import { DEFAULT_GRID, type MapPoint } from "../../../rules/map";

const CELL = 70;
const ID = "practice";
const NOW = new Date().toISOString();

const CORNERS: MapPoint[] = [
  [70, 70],
  [910, 70],
  [910, 560],
  [70, 560],
];

export const SCENE: Scene = {
  id: ID,
  campaignId: ID,
  name: "Practice room",
  position: 0,
  widthPx: 14 * CELL,
  heightPx: 9 * CELL,
  grid: { ...DEFAULT_GRID, size: CELL },
  backgroundFileId: null,
  theme: "stone",
  built: {
    floors: [{ id: "f", points: CORNERS, material: "stone" }],
    walls: [{ id: "w", points: [...CORNERS, CORNERS[0]] }],
    objects: [],
    notes: [],
  },
  fog: { enabled: false, revealed: [] },
  musicTrackId: null,
  updatedAt: NOW,
};

const health = (value: number, max: number, color: string): TokenBar => ({
  value,
  max,
  color,
  show: "all",
});

export const GOBLIN_HEALTH = 7;
export const goblinBars = (left: number): Token["bars"] => [
  health(left, GOBLIN_HEALTH, "#ef5a4a"),
  null,
  null,
];

const tokenAt = (column: number, row: number) => ({
  sceneId: ID,
  layer: "tokens" as const,
  characterId: null,
  imageFileId: null,
  x: column * CELL,
  y: row * CELL,
  w: 1,
  h: 1,
  rotation: 0,
  conditions: [],
  aura: null,
  showName: true,
  controlledBy: [],
  z: 0,
  updatedAt: NOW,
});

const aGoblin = (id: string, column: number, row: number): Token => ({
  ...tokenAt(column, row),
  id,
  name: "Goblin",
  bars: goblinBars(GOBLIN_HEALTH),
});

export const LYRA = "lyra";

export const TOKENS: Token[] = [
  {
    ...tokenAt(2, 4),
    id: LYRA,
    name: "Lyra",
    characterId: "practice-lyra",
    controlledBy: ["me"],
    bars: [health(36, 36, "#57c27a"), null, null],
  },
  aGoblin("g1", 10, 3),
  aGoblin("g2", 11, 5),
  aGoblin("g3", 10, 6),
];
