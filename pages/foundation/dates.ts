/** An ISO time as a date in the person's locale, with the month written out. */
export const longDate = (time: string) =>
  new Date(time).toLocaleDateString(undefined, { month: "long", day: "numeric", year: "numeric" });
