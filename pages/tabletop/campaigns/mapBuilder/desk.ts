// What the game master builds with. It stays as it is from scene to scene.
import { createContext, use } from "react";
import { createStore, type StoreApi, useStore } from "zustand";

export type BuilderTool = "select" | "room" | "wall" | "paint" | "terrain" | "note" | "erase";
/** A plain wall, or a door that begins as closed, locked or open. */
export type WallKind = "wall" | "closed" | "locked" | "open";
export type TerrainKind = "difficult" | "water";

/** What shows while building. Terrain goes with the floor. */
export type Shown = Record<"floor" | "walls" | "objects" | "notes" | "tokens", boolean>;

export interface Desk {
  tool: BuilderTool;
  material: string;
  wallKind: WallKind;
  terrainKind: TerrainKind;
  shown: Shown;
  /** The map shows as players see it. */
  preview: boolean;
}

export const createDesk = () =>
  createStore<Desk>(() => ({
    tool: "room",
    material: "stone",
    wallKind: "wall",
    terrainKind: "difficult",
    shown: { floor: true, walls: true, objects: true, notes: true, tokens: true },
    preview: false,
  }));

export type DeskStore = StoreApi<Desk>;

export const DeskContext = createContext<DeskStore | null>(null);

export function useDeskStore(): DeskStore {
  const desk = use(DeskContext);
  if (!desk) throw new Error("There is no map builder around this.");
  return desk;
}

export const useDesk = <Picked>(pick: (desk: Desk) => Picked): Picked =>
  useStore(useDeskStore(), pick);
