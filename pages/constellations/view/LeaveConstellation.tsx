/** Asks before I go. */
export function LeaveConstellation(_props: { onClose: () => void }) {
  return null;
}
