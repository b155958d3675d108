// What is done to keep order in a constellation. Those who do it can read it.
import { randomUUID } from "node:crypto";
import type { ModLogDetails } from "../../../../../bridge/records/constellations/NightWatch";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { pushToAll } from "../../sessions";
import type { World } from "../../world";
import type { Constellation, KeptNebula } from "../constellation";
import { can } from "../rights";

interface Note {
  /** A word of `MOD_LOG_FILTERS`, or another. */
  action: string;
  /** Without one the constellation has done it by itself: `by` then names the part of it that did. */
  actor?: Person;
  by?: "safety" | "automod";
  target?: Person;
  details?: ModLogDetails;
  /** Whoever may not see it does not learn what happened there. */
  nebula?: KeptNebula;
  /** Takes it back. */
  undo?: (me: Person) => void;
}

export interface KeptNote extends Note {
  id: string;
  createdAt: string;
}

const logs = perWorld(() => new WeakMap<Constellation, KeptNote[]>());

/** The oldest first. */
export const notesOf = (world: World, constellation: Constellation): readonly KeptNote[] =>
  logs(world).get(constellation) ?? [];

const WATCH_PERMISSIONS = [
  "deleteMessages",
  "timeoutKick",
  "ban",
  "muteVoice",
  "manageRoles",
  "manageConstellation",
];

export const isOnWatch = (constellation: Constellation, person: Person): boolean =>
  WATCH_PERMISSIONS.some((permission) => can(constellation, person, permission));

/** Something has come to those who keep order, or has been decided. */
export function tellWatch(world: World, constellation: Constellation): void {
  const watch = [...constellation.members.keys()].filter((each) => isOnWatch(constellation, each));
  pushToAll(world, watch, "nightwatch:changed", { constellationId: constellation.id });
}

export function note(world: World, constellation: Constellation, about: Note): KeptNote {
  const kept = { ...about, id: randomUUID(), createdAt: world.clock.stamp() };
  logs(world).set(constellation, [...notesOf(world, constellation), kept]);
  tellWatch(world, constellation);
  return kept;
}
