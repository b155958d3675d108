/** A number as a badge shows it. */
export const countText = (count: number) => (count > 99 ? "99+" : String(count));
