/** The formatter is made once, on first use. A time that can't be read gives an empty text. */
export function formatWith(options: Intl.DateTimeFormatOptions) {
  let formatter: Intl.DateTimeFormat | undefined;
  return (iso: string): string => {
    const moment = Date.parse(iso);
    formatter ??= new Intl.DateTimeFormat(undefined, options);
    return Number.isNaN(moment) ? "" : formatter.format(moment);
  };
}
