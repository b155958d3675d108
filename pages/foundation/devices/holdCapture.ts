/**
 * Waits for a microphone or a camera that opens, and gives back its end. One that is ready only after
 * that is let go at once, and a failure by then is nobody's business. One that is unplugged has failed
 * too.
 */
export function holdCapture(
  opening: Promise<MediaStream>,
  onOpen: (stream: MediaStream) => void,
  onFailure: () => void,
): () => void {
  let hasEnded = false;
  let stream: MediaStream | undefined;

  function release(): void {
    for (const track of stream?.getTracks() ?? []) track.stop();
  }

  function fail(): void {
    release();
    if (!hasEnded) onFailure();
  }

  async function wait(): Promise<void> {
    try {
      stream = await opening;
      if (hasEnded) return release();
      for (const track of stream.getTracks()) track.addEventListener("ended", fail);
      onOpen(stream);
    } catch {
      fail();
    }
  }
  void wait();
  return () => {
    hasEnded = true;
    release();
  };
}
