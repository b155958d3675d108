// What a press makes of the gear chosen so far.
import type { GearSelection } from "../../../rules/startingGear";

/** Picks within any option of that line begin anew; what was bought stays only where there is a shop. */
export function withOption(
  gear: GearSelection,
  line: number,
  place: number,
  isShop: boolean,
): GearSelection {
  const options = [...gear.options];
  while (options.length < line) options.push(null);
  options[line] = place;
  const picks = Object.entries(gear.picks).filter(([key]) => !key.startsWith(`c${line}.`));
  return { options, picks: Object.fromEntries(picks), bought: isShop ? gear.bought : [] };
}

/** Without the last entry that is meant. */
export function withoutLast<Entry>(
  list: readonly Entry[],
  isMeant: (entry: Entry) => boolean,
): Entry[] {
  const last = list.findLastIndex(isMeant);
  return list.filter((_, place) => place !== last);
}
