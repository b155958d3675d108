/** Greets whoever is new here. */
export function Welcome() {
  return null;
}
