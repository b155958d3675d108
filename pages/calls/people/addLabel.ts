/** `onlyRings`: all who are picked are in the group already. */
export function addLabel(onlyRings: boolean, count: number): string {
  if (count > 1) return `${onlyRings ? "Ring" : "Add"} ${count} people`;
  return onlyRings ? "Ring" : "Add to call";
}
