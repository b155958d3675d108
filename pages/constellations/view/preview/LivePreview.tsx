/** A small look at the screen that somebody shares in a voice nebula. */
export function LivePreview() {
  return null;
}
