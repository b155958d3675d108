/*
 * Reads and changes a person's own status, and clears its text when its time is up. A change is
 * validated first, then applied inside `changePresence`, and a timer is set last; that timer comes
 * back through `setStatus`, so clearing takes the same path as any change.
 */
import type { MyStatus, StatusChanges, StatusClearAfter } from "../../../bridge/records/MyStatus";
import { statusClearEndsAt } from "../../../pages/foundation/time/statusExpiry";
import { iso } from "./clock";
import type { Person } from "./people";
import { activityOf, changePresence, isSteamActivity, showOwnPresence } from "./presence";
import { invalid } from "./refusal";
import type { World } from "./world";

const STATUS_TEXT_MAX = 80;

function endOf(choice: StatusClearAfter, timeZone: string): string | null {
  const end = statusClearEndsAt(choice, Date.now(), timeZone);
  return end === null ? null : iso(end);
}

export const myStatusOf = (world: World, me: Person): MyStatus => ({
  status: me.status,
  statusText: me.statusText,
  statusTextEndsAt: me.statusTextEndsAt,
  activity: activityOf(world, me),
  activityFromSteam: isSteamActivity(world, me),
});

/** A text that is new stays for good, unless its end is named with it. */
export function setStatus(world: World, me: Person, changes: StatusChanges): MyStatus {
  // Defaults fill in only what is undefined; a null text passes through and clears.
  const { status = me.status, statusText = me.statusText, timeZone = "UTC" } = changes;
  const text = statusText?.trim() || null;
  if (text && text.length > STATUS_TEXT_MAX) {
    throw invalid(`A status can be up to ${STATUS_TEXT_MAX} characters.`);
  }
  // The same text sent again keeps its end; another text drops it, unless a choice below names a
  // new one.
  const keptEnd = text === me.statusText ? me.statusTextEndsAt : null;
  const choice = changes.statusClearAfter;
  const endsAt = text && choice ? endOf(choice, timeZone) : keptEnd;

  changePresence(world, me, () => {
    Object.assign(me, { status, statusText: text, statusTextEndsAt: endsAt });
  });
  showOwnPresence(world, me);
  if (endsAt) {
    world.clock.at(endsAt, () => {
      // A timer whose end has been replaced or cleared since does nothing.
      if (me.statusTextEndsAt === endsAt) setStatus(world, me, { statusText: null });
    });
  }
  return myStatusOf(world, me);
}
