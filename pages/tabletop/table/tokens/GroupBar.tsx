/** Acts on all tokens that the game master has picked together. */
export function GroupBar() {
  return null;
}
