/** What players cannot see of the scene. */
export function HiddenMenu() {
  return null;
}
