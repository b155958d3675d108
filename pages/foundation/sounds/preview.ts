// Listening to a sound before choosing it. That was asked for, so nothing silences it.
import { APP_SOUND_FILES, type SoundId } from "./catalogue";
import { type Playing, playDecoded, playFile } from "./output";
import { clampGain } from "./rules";

const CYCLES = 3;

let current: { stop(): void; onEnd?(): void } | undefined;

function playCycles(file: string, gain: number, loop: number): Playing {
  const ended = new Promise<void>((end) => setTimeout(end, loop * CYCLES * 1000));
  return { ended, stop: playDecoded(file, gain, loop) };
}

export function stopPreview(): void {
  const preview = current;
  current = undefined;
  preview?.stop();
  preview?.onEnd?.();
}

/** Takes over from any earlier preview. `onEnd` runs once, however this one ends. */
export function previewSound(id: SoundId, onEnd?: () => void, volume = 1): void {
  stopPreview();
  const { file, loop } = APP_SOUND_FILES[id];
  const gain = clampGain(volume);
  const { ended, stop } = loop ? playCycles(file, gain, loop) : playFile(file, gain);

  const preview = { stop, onEnd };
  current = preview;
  void ended.then(() => {
    if (current === preview) stopPreview();
  });
}
