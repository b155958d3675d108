/** How many speak and listen on a live stage, under the row of its nebula. */
export function StageLine(_: { nebulaId: string }) {
  return null;
}
