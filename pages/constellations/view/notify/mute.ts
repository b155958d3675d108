// A muted nebula in words.
import type { MuteDuration } from "../../../../bridge/records/Conversation";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { CHAT_MUTE_CHOICES } from "../../../chat/basics/mute";
import { clockTime, sameDay, shortWeekday } from "../../../chat/basics/times";
import { isQuiet } from "../../basics/lists/notify";

/** The server's word for "for ever" lies in 2100. */
const FOREVER_YEAR = 2099;

/** As they follow "Mute for". */
const SHORT_LABELS: Record<MuteDuration, string> = {
  "1h": "1 hour",
  "8h": "8 hours",
  "24h": "24 hours",
  forever: "until I turn it on",
};

export const MUTE_CHOICES = CHAT_MUTE_CHOICES.map((choice) => ({
  ...choice,
  shortLabel: SHORT_LABELS[choice.duration],
}));

/** "until 9:05 PM", "until Tue 9:05 PM". */
export function mutedUntilText(end: string, now = Date.now()): string {
  const moment = new Date(end);
  if (moment.getFullYear() >= FOREVER_YEAR) return "until you turn it back on";
  const day = sameDay(moment, now) ? "" : `${shortWeekday(end)} `;
  return `until ${day}${clockTime(end)}`;
}

/** What the struck bell of a nebula means, which is muted or notifies of nothing. */
export const muteTitle = ({ mutedUntil }: Pick<Nebula, "mutedUntil">, now = Date.now()): string =>
  mutedUntil && isQuiet({ mutedUntil }, now)
    ? `Muted ${mutedUntilText(mutedUntil, now)} (@mentions still come through)`
    : "Notifications off for this nebula";
