/** What is planned next, under the name of the constellation. */
export function EventsChip() {
  return null;
}
