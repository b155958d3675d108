/** What plays, over the map. */
export function MusicChip() {
  return null;
}
