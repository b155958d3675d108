// The course of a recording: idle, waiting for the microphone, recording, and idle again.
import { createStore } from "zustand";
import { openMicrophone } from "../../foundation/devices/microphone";
import type { Recording } from "../basics/unsentRecordings";
import { toPeaks } from "./levels";
import { type Capture, capture, microphoneProblem, releaseMicrophone } from "./microphone";

export const VOICE_MAX_MS = 300_000;
export const LIVE_LEVELS = 40;
const VOICE_MIN_MS = 500;
const SAMPLE_MS = 50;

export interface RecorderState {
  state: "idle" | "starting" | "recording";
  /** Waiting for the microphone does not count. */
  elapsedMs: number;
  /** The latest levels, from 0 to 1, newest last. */
  live: readonly number[];
}

interface Listeners {
  onDone: (recording: Recording) => void;
  onError: (message: string) => void;
}

interface Take {
  microphone: Capture;
  startedAt: number;
  levels: number[];
  sampling: number;
}

const IDLE: RecorderState = { state: "idle", elapsedMs: 0, live: [] };

const lengthOf = ({ startedAt }: Take) => Math.min(VOICE_MAX_MS, performance.now() - startedAt);

export function createRecorder({ onDone, onError }: Listeners) {
  const store = createStore(() => IDLE);
  /** The start whose answer is still wanted. */
  let waiting: { letGo: boolean } | null = null;
  let take: Take | null = null;

  async function start(): Promise<void> {
    if (waiting || take) return;
    const request = { letGo: false };
    waiting = request;
    store.setState({ state: "starting" });

    let stream: MediaStream | undefined;
    let problem = "Hold the mic button a little longer to record.";
    try {
      stream = await openMicrophone();
      if (waiting === request && !request.letGo) return record(capture(stream));
    } catch (error) {
      problem = microphoneProblem(error);
    }
    if (stream) releaseMicrophone(stream);
    if (waiting !== request) return;
    stop();
    onError(problem);
  }

  function record(microphone: Capture): void {
    const sampling = window.setInterval(sample, SAMPLE_MS);
    waiting = null;
    take = { microphone, startedAt: performance.now(), levels: [], sampling };
    store.setState({ state: "recording" });
  }

  function sample(): void {
    if (!take) return;
    take.levels.push(take.microphone.level());
    const elapsedMs = lengthOf(take);
    store.setState({ elapsedMs, live: take.levels.slice(-LIVE_LEVELS) });
    if (elapsedMs >= VOICE_MAX_MS) void finish();
  }

  /** Back to idle from anywhere, with the sound if there is any. */
  function stop(): Promise<Blob> | undefined {
    clearInterval(take?.sampling);
    const sound = take?.microphone.stop();
    waiting = null;
    take = null;
    store.setState(IDLE);
    return sound;
  }

  async function finish(): Promise<void> {
    if (waiting) waiting.letGo = true;
    if (!take) return;
    const { microphone, levels } = take;
    const length = lengthOf(take);
    const sound = await stop();
    if (!sound || length < VOICE_MIN_MS) {
      return onError("That was too short to send. Hold the mic button to record.");
    }
    const voice = { durationMs: Math.round(length), peaks: toPeaks(levels) };
    onDone({ data: await sound.arrayBuffer(), type: microphone.type, voice });
  }

  return {
    store,
    start: () => void start(),
    /** Stops, and hands the recording over. */
    finish: () => void finish(),
    /** Stops, and throws it away. */
    cancel: () => void stop(),
  };
}
