// What the game master lets everybody hear for a moment, and what only one of them.
import { randomUUID } from "node:crypto";
import type { TableSound } from "../../../../bridge/records/tabletop/TableSound";
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import { invalid, notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, checkRuns, isMember, tellAll } from "./campaign";
import { checkFile } from "./files";

const NOT_THERE = "That sound isn't there anymore.";

interface KeptSound extends TableSound {
  campaign: Campaign;
}

/** By their ids, the oldest first. */
const kept = perWorld(() => new Map<string, KeptSound>());

function soundFor(world: World, me: Person, id: string): KeptSound {
  const sound = kept(world).get(id.toLowerCase());
  if (!sound || !isMember(sound.campaign, me)) throw notFound(NOT_THERE);
  checkRuns(sound.campaign, me);
  return sound;
}

export function soundsOf(world: World, me: Person, campaign: Campaign): TableSound[] {
  checkRuns(campaign, me);
  return [...kept(world).values()]
    .filter((sound) => sound.campaign === campaign)
    .map(({ id, name, fileId }) => ({ id, name, fileId }));
}

export function addSound(
  world: World,
  me: Person,
  campaign: Campaign,
  { name, fileId }: Omit<TableSound, "id">,
): void {
  checkRuns(campaign, me);
  checkFile(world, me, fileId);
  if (!name.trim()) throw invalid("That sound needs a name: rename its file.");
  const id = randomUUID();
  kept(world).set(id, { id, name: name.trim(), fileId, campaign });
}

export function deleteSound(world: World, me: Person, id: string): void {
  kept(world).delete(soundFor(world, me, id).id);
}

/** One that every table has, by its name, or one of the campaign's own. */
export function playSound(
  world: World,
  me: Person,
  campaign: Campaign,
  { builtin, soundId, volume }: { builtin?: string; soundId?: string; volume: number },
): void {
  checkRuns(campaign, me);
  const own = soundId === undefined ? undefined : soundFor(world, me, soundId);
  if (own ? own.campaign !== campaign : !builtin) throw notFound(NOT_THERE);
  const cue = own ? { fileId: own.fileId, volume } : { builtin, volume };
  tellAll(world, campaign, "campfire:sound", () => cue);
}

/** The call keeps it from the others, and here they hear of nothing either. */
export function whisper(
  world: World,
  me: Person,
  campaign: Campaign,
  { to, on }: { to: Person; on: boolean },
): void {
  checkRuns(campaign, me);
  if (!isMember(campaign, to)) throw notFound("They aren't at this table.");
  const news = { from: me.id, to: to.id, on };
  tellAll(world, campaign, "campfire:whisper", (member) => (member === to ? news : null));
}
