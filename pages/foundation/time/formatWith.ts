import { useMinuteClock } from "./minuteClock";

/**
 * The formatter is made on first use, and anew in another time zone, since it keeps to the one it
 * was made in. What draws its texts and goes by no clock needs `useTimeZone`. A time that can't be
 * read gives an empty text. Without a locale it is the person's own.
 */
export function formatWith(options: Intl.DateTimeFormatOptions, locale?: string) {
  let made: { zone: string; formatter: Intl.DateTimeFormat } | undefined;
  return (iso: string): string => {
    const moment = Date.parse(iso);
    const { zone } = useMinuteClock.getState();
    if (made?.zone !== zone) {
      made = { zone, formatter: new Intl.DateTimeFormat(locale, options) };
    }
    return Number.isNaN(moment) ? "" : made.formatter.format(moment);
  };
}
