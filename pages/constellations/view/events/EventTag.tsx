/** In the row of a voice nebula in which a planned event goes on. */
export function EventTag(_: { nebulaId: string }) {
  return null;
}
