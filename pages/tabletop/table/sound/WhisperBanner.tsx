/** The game master whispers for as long as a key is held. */
export function WhisperBanner() {
  return null;
}
