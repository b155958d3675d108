// How much of a constellation reaches one of its members. `alertFor` goes by it.
import type { MuteDuration } from "../../../../bridge/records/Conversation";
import type { NotifyLevel } from "../../../../bridge/records/constellations/Nebula";
import { muteEnd } from "../chats/list";
import type { Person } from "../people";
import type { World } from "../world";
import { type Constellation, type Membership, membershipOf } from "./constellation";

interface NotifyChange extends Partial<Membership["notifications"]> {
  level?: NotifyLevel;
  /** Null lets it be heard again. */
  mute?: MuteDuration | null;
}

export function setNotify(
  world: World,
  me: Person,
  constellation: Constellation,
  { level, mute, ...notifications }: NotifyChange,
): void {
  const mine = membershipOf(constellation, me);
  if (level) mine.notify = level;
  if (mute !== undefined) mine.mutedUntil = mute && muteEnd(world, mute);
  mine.notifications = { ...mine.notifications, ...notifications };
}
