// How each keeps their constellations together. Nobody checks what lies in them.
import type { Folder } from "../../../../bridge/records/constellations/Folder";
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import type { World } from "../world";

const folders = perWorld(() => new Map<Person, Folder[]>());

export const foldersOf = (world: World, me: Person): Folder[] => folders(world).get(me) ?? [];

export const keepFolders = (world: World, me: Person, list: Folder[]) =>
  void folders(world).set(me, list);
