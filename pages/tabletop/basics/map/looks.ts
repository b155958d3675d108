// What maps are made of, as it looks: themes, grounds and things.
import type { MapTheme } from "../../rules/map";

export interface ThemeLook {
  label: string;
  /** Under the map and around it. */
  background: string;
  wall: string;
  /** A small sample of its colours. */
  swatches: readonly string[];
}

export const THEMES: Record<MapTheme, ThemeLook> = {
  stone: {
    label: "Stone",
    background: "#0b0807",
    wall: "#2b221d",
    swatches: ["#5b4f46", "#3f4a4c", "#6e4a2f"],
  },
  wood: {
    label: "Wood",
    background: "#120c08",
    wall: "#3a2414",
    swatches: ["#6e4a2f", "#8a5d3b", "#4a301d"],
  },
  grass: {
    label: "Grass",
    background: "#18210f",
    wall: "#2c2418",
    swatches: ["#4f7a3a", "#6a8f4a", "#3a5a2a"],
  },
  cave: {
    label: "Cave",
    background: "#090707",
    wall: "#1d1817",
    swatches: ["#3f3936", "#4c4542", "#2b2624"],
  },
  snow: {
    label: "Snow",
    background: "#1b232a",
    wall: "#56636d",
    swatches: ["#dfe6ea", "#b9c6cf", "#8e9ea9"],
  },
  sand: {
    label: "Sand",
    background: "#2a2013",
    wall: "#5a4425",
    swatches: ["#c8a76a", "#b08d52", "#8a6a3c"],
  },
  night: {
    label: "Night",
    background: "#06080f",
    wall: "#1a1f2e",
    swatches: ["#2b3350", "#3b4466", "#1b2036"],
  },
};

const isTheme = (id: string): id is MapTheme => Object.hasOwn(THEMES, id);

/** Stone in place of one that this version doesn't know. */
export const themeIn = (id: string): MapTheme => (isTheme(id) ? id : "stone");

export interface Material {
  id: string;
  label: string;
  fill: string;
  /** Along the edges of cells. */
  line: string;
}

export const MATERIALS: readonly [Material, ...Material[]] = [
  { id: "stone", label: "Stone", fill: "#5b4f46", line: "rgb(0 0 0 / 22%)" },
  { id: "wood", label: "Wood", fill: "#6e4a2f", line: "rgb(0 0 0 / 30%)" },
  { id: "grass", label: "Grass", fill: "#4f7a3a", line: "rgb(0 0 0 / 18%)" },
  { id: "water", label: "Water", fill: "#2f6a8a", line: "rgb(255 255 255 / 12%)" },
  { id: "sand", label: "Sand", fill: "#c8a76a", line: "rgb(0 0 0 / 15%)" },
  { id: "cave", label: "Cave", fill: "#3f3936", line: "rgb(0 0 0 / 25%)" },
  { id: "snow", label: "Snow", fill: "#dfe6ea", line: "rgb(0 0 0 / 12%)" },
  { id: "dirt", label: "Dirt", fill: "#6b5236", line: "rgb(0 0 0 / 20%)" },
  { id: "tile", label: "Tiles", fill: "#4c4139", line: "rgb(0 0 0 / 30%)" },
  { id: "lava", label: "Lava", fill: "#a8401c", line: "rgb(255 200 80 / 25%)" },
];

/** Stone in place of what this version doesn't know. */
export const materialOf = (id: string): Material =>
  MATERIALS.find((material) => material.id === id) ?? MATERIALS[0];

/** What can stand on a map, with its usual size in cells. */
export const OBJECTS = [
  { kind: "door", label: "Door", w: 0.4, h: 1 },
  { kind: "table", label: "Table", w: 3, h: 1 },
  { kind: "pillar", label: "Pillar", w: 0.6, h: 0.6 },
  { kind: "chest", label: "Chest", w: 1, h: 0.7 },
  { kind: "stairs", label: "Stairs", w: 2, h: 1 },
  { kind: "tree", label: "Tree", w: 1.4, h: 1.4 },
  { kind: "campfire", label: "Campfire", w: 1, h: 1 },
  { kind: "trap", label: "Trap", w: 1, h: 1 },
  { kind: "bed", label: "Bed", w: 1, h: 2 },
  { kind: "barrel", label: "Barrel", w: 0.7, h: 0.7 },
  { kind: "rock", label: "Rock", w: 1, h: 1 },
  { kind: "statue", label: "Statue", w: 1, h: 1 },
] as const;
