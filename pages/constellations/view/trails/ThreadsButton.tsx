/** Lists the trails of a nebula, in the header of its chat. */
export function ThreadsButton(_: { nebulaId: string }) {
  return null;
}
