// The page's one voice player: starting a message stops the one before it, even while that loads.
import { decodedVoice, restOutput, runningOutput } from "./output";
import { useVoiceRate, voiceRate } from "./rate";

const TICK_MS = 100;
/** A start always has this many seconds left to play. */
const LAST_START = 0.05;

interface Turn {
  onEnd: (reachedEnd: boolean) => void;
  /** Missing while the message loads. */
  silence?: () => void;
}

let current: Turn | null = null;

function end(reachedEnd: boolean): void {
  const turn = current;
  current = null;
  turn?.silence?.();
  turn?.onEnd(reachedEnd);
}

export const stopVoice = () => end(false);

/** Even silence takes power. */
function restIfUnused(): void {
  if (!current) restOutput();
}

/**
 * Gives the exact length in seconds once it plays, and throws if it can't. A start that is stopped
 * or overtaken while it loads gets its `onEnd` at once, and later gives null.
 */
export async function playVoice(
  address: string,
  fromSec: number,
  onTick: (seconds: number) => void,
  onEnd: Turn["onEnd"],
): Promise<number | null> {
  stopVoice();
  const turn: Turn = { onEnd };
  current = turn;
  try {
    const buffer = await decodedVoice(address);
    const output = await runningOutput();
    if (current !== turn) return null;
    turn.silence = sound(output, buffer, fromSec, onTick);
    return buffer.duration;
  } catch (error) {
    if (current !== turn) return null;
    current = null;
    throw error;
  } finally {
    restIfUnused();
  }
}

/** Gives back its stop, which reports the position one last time. */
function sound(
  output: AudioContext,
  buffer: AudioBuffer,
  fromSec: number,
  onTick: (seconds: number) => void,
): () => void {
  const length = buffer.duration;
  const start = Math.max(0, Math.min(fromSec, length - LAST_START));
  /** Since when it plays at this speed, and from where. */
  let leg = { since: output.currentTime, from: start, rate: voiceRate() };
  const position = () => Math.min(length, leg.from + (output.currentTime - leg.since) * leg.rate);

  const source = new AudioBufferSourceNode(output, { buffer, playbackRate: leg.rate });
  source.connect(output.destination);
  source.onended = () => end(true);
  source.addEventListener("ended", restIfUnused);
  source.start(0, start);

  const ticking = setInterval(() => onTick(position()), TICK_MS);
  const stopFollowing = useVoiceRate.subscribe((rate) => {
    leg = { since: output.currentTime, from: position(), rate };
    source.playbackRate.value = rate;
  });

  return () => {
    clearInterval(ticking);
    stopFollowing();
    source.onended = null;
    source.stop();
    onTick(position());
  };
}
