// The browser's side of a recording: the device, the encoder and the level analysis.
import type { Recording } from "../basics/unsentRecordings";
import { levelOf } from "./levels";

const WEBM_FORMATS = ["audio/webm;codecs=opus", "audio/webm"];
const BITS_PER_SECOND = 32_000;
const PIECE_MS = 1000;
const LEVEL_SAMPLES = 1024;

const NO_ACCESS = "Nimbro isn't allowed to use your microphone.";
const PROBLEMS = new Map([
  ["NotAllowedError", NO_ACCESS],
  ["SecurityError", NO_ACCESS],
  [
    "NotFoundError",
    "No microphone found. Plug one in, or pick another in Settings → Voice & video.",
  ],
]);

export const microphoneProblem = (error: unknown): string =>
  (error instanceof Error && PROBLEMS.get(error.name)) || "Couldn't start your microphone.";

export function releaseMicrophone(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}

export interface Capture {
  type: Recording["type"];
  /** How loud it is just now. */
  level(): number;
  /** Lets go of the microphone at once. The sound follows when the encoder has given all of it. */
  stop(): Promise<Blob>;
}

export function capture(stream: MediaStream): Capture {
  const webm = WEBM_FORMATS.find((format) => MediaRecorder.isTypeSupported(format));
  const encoder = new MediaRecorder(stream, {
    mimeType: webm ?? "audio/mp4",
    audioBitsPerSecond: BITS_PER_SECOND,
  });
  const pieces: Blob[] = [];
  encoder.addEventListener("dataavailable", ({ data }) => {
    if (data.size > 0) pieces.push(data);
  });
  // Listens from the start: an encoder whose microphone is unplugged stops by itself.
  const sound = new Promise<Blob>((resolve) => {
    encoder.addEventListener("stop", () => resolve(new Blob(pieces)));
  });
  encoder.start(PIECE_MS);

  const graph = new AudioContext();
  const analyser = new AnalyserNode(graph, { fftSize: LEVEL_SAMPLES });
  graph.createMediaStreamSource(stream).connect(analyser);
  const samples = new Float32Array(LEVEL_SAMPLES);

  return {
    type: webm ? "audio/webm" : "audio/mp4",
    level() {
      analyser.getFloatTimeDomainData(samples);
      return levelOf(samples);
    },
    stop() {
      if (encoder.state !== "inactive") encoder.stop();
      releaseMicrophone(stream);
      void graph.close();
      return sound;
    },
  };
}
