/** The same from the head of its chat. */
export function NotifyButton(_props: { nebulaId: string }) {
  return null;
}
