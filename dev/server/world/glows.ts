// A glow is a run of days on each of which two friends both wrote to each other.
import type { Message } from "../../../bridge/records/Message";
import type { Glow } from "../../../bridge/records/SocialState";
import type { Chat } from "./chats/chat";
import { DAY_MS, dayOf } from "./clock";
import { perWorld } from "./perWorld";
import type { World } from "./world";

/** How many days two friends have to write until they have a glow. */
const firstLevel = perWorld(() => ({ days: 2 }));

/** The days that each level takes after the first. */
const NEXT_LEVELS = [5, 14, 30, 100];

const dayNumber = (time: number | string) => Date.parse(dayOf(time)) / DAY_MS;

/** For each day on which both wrote, how long the run was by then. */
export function runsOf(messages: Message[]): Map<number, number> {
  const firstWriters = new Map<number, string>();
  const runs = new Map<number, number>();
  for (const { createdAt, senderId } of messages) {
    const day = dayNumber(createdAt);
    const first = firstWriters.get(day) ?? senderId;
    firstWriters.set(day, first);
    if (first !== senderId) runs.set(day, (runs.get(day - 1) ?? 0) + 1);
  }
  return runs;
}

/** A run that reached yesterday can still be kept up today. */
export function glowOf(world: World, { kind, seats, messages }: Chat): Glow | null {
  if (kind !== "dm" || [...seats.keys()].some(({ settings }) => !settings.showGlows)) return null;
  const [runs, today] = [runsOf(messages), dayNumber(Date.now())];
  const days = runs.get(today) ?? runs.get(today - 1) ?? 0;
  const level = [firstLevel(world).days, ...NEXT_LEVELS].filter((least) => days >= least).length;
  return level > 0 ? { level, litToday: runs.has(today), days } : null;
}

/** Sets how many days of writing to each other it takes until two friends have a glow. */
export function glowFrom(world: World, days: number): void {
  firstLevel(world).days = days;
}

/** Whether the chat's newest message has lit its glow for the day. */
export function hasJustLit(world: World, chat: Chat): boolean {
  const [newest] = chat.messages.slice(-1);
  const before = chat.messages.findLast(
    (each) => each !== newest && each.senderId === newest?.senderId,
  );
  const isFirstToday = !before || dayOf(before.createdAt) !== dayOf(Date.now());
  return isFirstToday && glowOf(world, chat)?.litToday === true;
}
