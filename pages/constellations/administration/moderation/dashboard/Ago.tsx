import { useMinuteClock } from "../../../../foundation/time/minuteClock";
import { modAgo } from "../../basics/nightWatch/words";

/** How long ago that was, by now. */
export const Ago = ({ time }: { time: string }) => (
  <time dateTime={time}>{useMinuteClock(({ now }) => modAgo(time, now))}</time>
);
