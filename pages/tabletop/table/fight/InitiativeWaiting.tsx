/** Tells the game master who has not rolled yet. */
export function InitiativeWaiting() {
  return null;
}
