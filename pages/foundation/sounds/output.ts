// The two ways to the speakers: a media element for a sound that is played once, and one shared
// graph of decoded sounds for those that have to loop without a gap or start without a delay.

const UNLOCK_EVENTS = ["pointerup", "touchend", "click", "keydown"];
/** A loop that is cut off in the middle of a note would click. */
const FADE_SECONDS = 0.04;

export interface Playing {
  /** Settles when the sound has ended or failed. */
  ended: Promise<void>;
  stop(): void;
}

export function playFile(file: string, gain: number): Playing {
  const audio = new Audio(file);
  audio.volume = gain;
  const ended = new Promise<void>((resolve) => {
    const end = () => resolve();
    audio.addEventListener("ended", end);
    audio.addEventListener("error", end);
    audio.play().catch(end);
  });
  return { ended, stop: () => audio.pause() };
}

let graph: AudioContext | undefined;
/** How many need the graph awake. It sleeps without any, since even silence takes power. */
let users = 0;
let unlocked = false;
const decoded = new Map<string, Promise<AudioBuffer>>();

function sharedGraph(): AudioContext {
  if (!graph) {
    graph = new AudioContext();
    // It begins awake, and may be here only to decode.
    graph.suspend();
  }
  return graph;
}

function leaveGraph(): void {
  users--;
  if (users === 0) sharedGraph().suspend();
}

async function wakeGraph(): Promise<AudioContext> {
  const output = sharedGraph();
  users++;
  try {
    // Whatever its state says: while it falls asleep, that is still "running".
    await output.resume();
    return output;
  } catch (error) {
    leaveGraph();
    throw error;
  }
}

async function decode(file: string): Promise<AudioBuffer> {
  const output = sharedGraph();
  const answer = await fetch(file);
  return output.decodeAudioData(await answer.arrayBuffer());
}

/** Each file is decoded once; one that failed is tried again. Nobody has to mind the failure. */
export function bufferOf(file: string): Promise<AudioBuffer> {
  let buffer = decoded.get(file);
  if (!buffer) {
    buffer = decode(file);
    decoded.set(file, buffer);
    buffer.catch(() => decoded.delete(file));
  }
  return buffer;
}

/**
 * Plays a file through the graph: once, or with `loop` its first so many seconds over and over.
 * Gives back its stop; a sound that is stopped before it could start never does.
 */
export function playDecoded(file: string, gain: number, loop?: number): () => void {
  let stopped = false;
  let fadeOut = () => {};

  async function start() {
    const buffer = await bufferOf(file);
    if (stopped) return;
    const output = await wakeGraph();
    if (stopped) return leaveGraph();

    const loopEnd = Math.min(loop ?? 0, buffer.duration);
    const source = new AudioBufferSourceNode(output, { buffer, loop: loopEnd > 0, loopEnd });
    const volume = new GainNode(output, { gain });
    source.connect(volume).connect(output.destination);
    source.onended = leaveGraph;
    source.start();
    fadeOut = () => {
      volume.gain.setTargetAtTime(0, output.currentTime, FADE_SECONDS / 6);
      source.stop(output.currentTime + FADE_SECONDS);
    };
  }

  start().catch(() => {});
  return () => {
    if (!stopped) fadeOut();
    stopped = true;
  };
}

/** Whether the page may start a sound without waiting for a press. */
export const soundCanPlay = () => unlocked || (navigator.userActivation?.hasBeenActive ?? true);

/** A browser keeps the graph asleep until it is woken during a press: the first one does that. */
export function startSoundUnlock(): void {
  const listening = new AbortController();

  async function unlock() {
    await wakeGraph();
    unlocked = true;
    listening.abort();
    leaveGraph();
  }
  const unlockSound = () => unlock().catch(() => {});

  const how = { capture: true, passive: true, signal: listening.signal };
  for (const type of UNLOCK_EVENTS) document.addEventListener(type, unlockSound, how);
}
