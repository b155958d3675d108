import { DAY_MS } from "./zones";

type Moment = number | string;

const midnightOf = (moment: Moment) => new Date(moment).setHours(0, 0, 0, 0);

/** On the calendar of this computer. A day on which the clocks change is not 24 hours long. */
export const daysBetween = (from: Moment, to: Moment) =>
  Math.round((midnightOf(to) - midnightOf(from)) / DAY_MS);

/** Whether a weekday names only that one of the days ahead. */
export const isNear = (day: Moment, now: Moment) => daysBetween(now, day) < 7;
