/** The music of the table, and how loud I hear it. */
export function MusicPanel() {
  return null;
}
