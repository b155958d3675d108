/**
 * Opens a microphone or a camera, and gives back its end. One that is ready only after that is let go at
 * once, and a failure by then is nobody's business.
 */
export function openCapture(
  wishes: MediaStreamConstraints,
  onOpen: (stream: MediaStream) => void,
  onFailure: () => void,
): () => void {
  let hasEnded = false;
  let stream: MediaStream | undefined;

  function release(): void {
    for (const track of stream?.getTracks() ?? []) track.stop();
  }

  async function open(): Promise<void> {
    try {
      stream = await navigator.mediaDevices.getUserMedia(wishes);
      if (hasEnded) release();
      else onOpen(stream);
    } catch {
      release();
      if (!hasEnded) onFailure();
    }
  }
  void open();
  return () => {
    hasEnded = true;
    release();
  };
}
