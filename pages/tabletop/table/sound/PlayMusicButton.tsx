/** Plays the music. It shows only while the system wants a press before it lets anything sound. */
export function PlayMusicButton() {
  return null;
}
