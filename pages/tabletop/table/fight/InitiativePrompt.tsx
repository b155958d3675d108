/** Asks players to roll for initiative. */
export function InitiativePrompt() {
  return null;
}
