// The sound of a program comes from the host in raw pieces. Here it becomes a track that can be sent.
import type { ScreenSoundFormat } from "../../../../../bridge/records/ScreenSource";
import { nimbro } from "../../../../foundation/bridge";
import { sendErrorReport } from "../../../../foundation/errorReports";
import { lifeWithin } from "./lifeWithin";

/** Chromium's own: the types of the DOM don't know it. */
declare const MediaStreamTrackGenerator: new (init: {
  kind: "audio";
}) => MediaStreamTrack & { readonly writable: WritableStream<AudioData> };

/** With so many frames waiting, the next are dropped: the sound must not fall behind the picture. */
const QUEUE_MAX = 25;

interface CapturedSound {
  track: MediaStreamTrack;
  format: ScreenSoundFormat;
  /** To abort it ends the capture. It is aborted too when the capture ends by itself. */
  life: AbortController;
  /** The number of pieces so far. */
  received: () => number;
}

/** A frame holds one sample for each channel. What is cut off goes before the next piece. */
function createCutter(frameBytes: number) {
  let rest = new Uint8Array();

  return (piece: Uint8Array): Uint8Array<ArrayBuffer> => {
    const bytes = new Uint8Array(rest.length + piece.length);
    bytes.set(rest);
    bytes.set(piece, rest.length);
    const whole = bytes.length - (bytes.length % frameBytes);
    rest = bytes.slice(whole);
    return bytes.subarray(0, whole);
  };
}

function writeTo(
  writer: WritableStreamDefaultWriter<AudioData>,
  { sampleRate, channels, float }: ScreenSoundFormat,
) {
  const frameBytes = channels * (float ? 4 : 2);
  const cut = createCutter(frameBytes);
  let written = 0;

  return (piece: Uint8Array): void => {
    const data = cut(piece);
    if (data.length === 0 || (writer.desiredSize ?? 0) < -QUEUE_MAX) return;
    const numberOfFrames = data.length / frameBytes;
    const frames = new AudioData({
      format: float ? "f32" : "s16",
      sampleRate,
      numberOfChannels: channels,
      numberOfFrames,
      timestamp: Math.round((written * 1_000_000) / sampleRate),
      data,
    });
    written += numberOfFrames;
    writer.write(frames).catch(() => frames.close());
  };
}

let last = new AbortController();

/**
 * The host captures one sound at a time, and does not say to which its pieces belong: each capture ends
 * the last. Null when there is no sound to be had, or nobody wants it any more.
 */
export async function capturedSound(
  sourceId: string,
  wanted: AbortSignal,
): Promise<CapturedSound | null> {
  if (!("MediaStreamTrackGenerator" in window && "AudioData" in window)) {
    sendErrorReport("Screen sound: the track generator is missing", "screen sound");
    return null;
  }
  last.abort();
  const life = lifeWithin(wanted);
  last = life;
  const { screenSound } = nimbro.calls;
  const track = new MediaStreamTrackGenerator({ kind: "audio" });
  const writer = track.writable.getWriter();
  let received = 0;
  // They can be read only once the format is known. Without them, all that follows could be cut wrong.
  const early: Uint8Array[] = [];
  let write = (piece: Uint8Array): void => {
    early.push(piece);
  };

  const stopPieces = screenSound.onChunk((piece) => {
    received++;
    write(piece);
  });
  const stopWaiting = screenSound.onEnded(() => life.abort());
  life.signal.addEventListener("abort", () => {
    stopPieces();
    stopWaiting();
    void screenSound.stop();
    writer.close().catch(() => {});
    track.stop();
  });

  const answer = await screenSound.start(sourceId);
  if (!answer.ok) life.abort();
  if (!answer.ok || life.signal.aborted) return null;
  write = writeTo(writer, answer.format);
  early.forEach(write);
  return { track, format: answer.format, life, received: () => received };
}
