/** At 0 hit points, a player rolls for the life of their character. */
export function DyingCard() {
  return null;
}
