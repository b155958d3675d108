/** What the game master does to the whole table. */
export function TableBanners() {
  return null;
}
