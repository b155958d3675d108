// What is done to keep order in a constellation. Those who do it can read it.
import { randomUUID } from "node:crypto";
import type {
  ModLogDetails,
  ModLogEntry,
} from "../../../../../bridge/records/constellations/NightWatch";
import { MOD_LOG_FILTERS } from "../../../../../pages/constellations/administration/basics/nightWatch/choices";
import type { LogQuery } from "../../../../../pages/constellations/administration/basics/nightWatch/nightWatchApi";
import { DAY_MS, iso } from "../../clock";
import { type Person, userOf } from "../../people";
import { perWorld } from "../../perWorld";
import { conflict, forbidden, orNotFound } from "../../refusal";
import { pushToAll } from "../../sessions";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import { type Happening, happened } from "../happenings";
import { can, mayEnter, outranks } from "../rights";

interface Note extends Happening {
  /** The part of the constellation that has done it by itself. */
  by?: "safety" | "automod";
  details?: ModLogDetails;
  /** Takes it back. */
  undo?: (me: Person) => void;
  /** Whether that has come too late. */
  isOver?: () => boolean;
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

export function checkOnWatch(constellation: Constellation, person: Person): void {
  if (!isOnWatch(constellation, person)) throw forbidden("Only moderators can see that.");
}

/** Something has come to those who keep order, or has been decided. */
export function tellWatch(
  world: World,
  constellation: Constellation,
  event = "nightwatch:changed",
  more = {},
): void {
  const watch = [...constellation.members.keys()].filter((each) => isOnWatch(constellation, each));
  pushToAll(world, watch, event, { constellationId: constellation.id, ...more });
}

export function note(world: World, constellation: Constellation, about: Note): KeptNote {
  const kept = { ...about, id: randomUUID(), createdAt: world.clock.stamp() };
  const notes = notesOf(world, constellation);
  // What is told of the past comes in any order.
  const at = notes.findLastIndex(({ createdAt }) => createdAt <= kept.createdAt) + 1;
  logs(world).set(constellation, notes.toSpliced(at, 0, kept));
  tellWatch(world, constellation);
  happened(world, constellation, kept);
  return kept;
}

/** What somebody must be allowed who takes such an action back. */
const permissionToUndo = (action: string) =>
  ({ banned: "ban", timed_out: "timeoutKick" })[action] ?? "deleteMessages";

function canUndo(constellation: Constellation, me: Person, kept: KeptNote): boolean {
  const { action, target, undo, isOver } = kept;
  if (!undo || !target || isOver?.()) return false;
  return can(constellation, me, permissionToUndo(action)) && outranks(constellation, me, target);
}

/** As somebody gets to see it. */
export function entryFor(constellation: Constellation, me: Person, kept: KeptNote): ModLogEntry {
  const { id, action, actor, by = null, target, details, nebula, createdAt } = kept;
  const isHidden = !!nebula && !mayEnter(constellation, nebula, me);
  return {
    id,
    action,
    actor: actor ? userOf(actor, me) : null,
    by,
    target: target ? userOf(target, me) : null,
    details: isHidden ? { hidden: true } : { nebulaName: nebula?.name, ...details },
    createdAt,
    canUndo: !isHidden && canUndo(constellation, me, kept),
  };
}

/** Today counts as the first day. */
const startOf = (days: number) => iso(new Date().setHours(0, 0, 0, 0) - (days - 1) * DAY_MS);

/** Goes by what is shown: nobody finds out by a search what is hidden from them. */
function isAbout({ actor, target, details }: ModLogEntry, words: string): boolean {
  const names = [actor, target].flatMap((user) => (user ? [user.displayName, user.username] : []));
  return [...names, details.reason ?? ""].some((text) => text.toLowerCase().includes(words));
}

/** All that fits, the newest first. */
export function logFor(
  world: World,
  me: Person,
  constellation: Constellation,
  { filter, days, actor, q, before }: LogQuery,
): ModLogEntry[] {
  checkOnWatch(constellation, me);
  const actions: readonly string[] = MOD_LOG_FILTERS.find(({ id }) => id === filter)?.actions ?? [];
  const start = startOf(days);
  const words = q.trim().toLowerCase();
  return notesOf(world, constellation)
    .filter((kept) => kept.createdAt >= start && (!before || kept.createdAt < before))
    .filter((kept) => filter === "all" || actions.includes(kept.action))
    .filter((kept) => !actor || actor === (kept.actor?.id ?? kept.by))
    .map((kept) => entryFor(constellation, me, kept))
    .filter((entry) => isAbout(entry, words))
    .reverse();
}

export function undoNote(world: World, me: Person, constellation: Constellation, id: string): void {
  checkOnWatch(constellation, me);
  const kept = orNotFound(notesOf(world, constellation).find((each) => each.id === id));
  if (!entryFor(constellation, me, kept).canUndo) throw conflict("That can't be undone anymore.");
  kept.undo?.(me);
  kept.undo = undefined;
}

/** A name that begins like a formula would be worked out by whatever opens the file. */
const cell = (text: string) => `"${text.replace(/^[=+\-@\t\r]/, "'$&").replaceAll('"', '""')}"`;

export function csvOf(entries: readonly ModLogEntry[]): string {
  const rows = entries.map(({ createdAt, actor, by, action, target, details }) => [
    createdAt,
    actor?.displayName ?? by ?? "nimbro",
    action.replaceAll("_", " "),
    target?.displayName ?? "",
    details.reason ?? "",
  ]);
  return [["Time", "Who", "Action", "Member", "Reason"], ...rows]
    .map((row) => `${row.map(cell).join(",")}\r\n`)
    .join("");
}
