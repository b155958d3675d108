/** Finds messages in every nebula of the constellation. */
export function CxSearch() {
  return null;
}
