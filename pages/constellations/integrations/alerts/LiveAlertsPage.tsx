/** Whose streams and videos are announced. */
export function LiveAlertsPage() {
  return null;
}
