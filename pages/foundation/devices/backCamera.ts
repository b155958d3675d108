const BACK_LABEL = /\b(back|rear|environment)\b/i;

/** Whether a camera looks away from its person: no mirror would show its picture. */
export function isBackCamera(track?: MediaStreamTrack): boolean {
  if (!track) return false;
  const { facingMode } = track.getSettings();
  if (facingMode === "user" || facingMode === "environment") return facingMode === "environment";
  return BACK_LABEL.test(track.label);
}
