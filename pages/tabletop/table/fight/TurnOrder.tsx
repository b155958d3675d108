/** Who goes when. With the newest rolls under it where there is room for them. */
export function TurnOrder(_: { withRolls?: boolean }) {
  return null;
}
