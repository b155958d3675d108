/** Covers the map of players while the table is paused. */
export function PauseCover() {
  return null;
}
