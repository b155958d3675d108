/** What teaches the table: the tour, the help, and a table to practise on. */
export function Learning() {
  return null;
}
