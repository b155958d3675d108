/** Letters, maps and clues. */
export function HandoutsPanel() {
  return null;
}
