/** The hits that wait for the game master. */
export function ApprovalBox() {
  return null;
}
