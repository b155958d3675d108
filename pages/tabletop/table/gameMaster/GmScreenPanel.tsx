/** What steers a game night. */
export function GmScreenPanel() {
  return null;
}
