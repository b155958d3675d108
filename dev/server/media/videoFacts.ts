import type { Size } from "./pictureSize";

export interface VideoFacts extends Size {
  type: "video/mp4" | "video/webm";
  durationMs: number;
}

/** The contents of each box with this name that lies directly in the bytes. */
function* boxes(bytes: Buffer, name: string): Generator<Buffer> {
  for (let at = 0; at + 8 <= bytes.length; ) {
    const stated = bytes.readUInt32BE(at);
    const size = stated === 1 ? Number(bytes.readBigUInt64BE(at + 8)) : stated;
    if (size < 8) return;
    if (bytes.toString("latin1", at + 4, at + 8) === name) yield bytes.subarray(at + 8, at + size);
    at += size;
  }
}

function mp4Facts(bytes: Buffer): VideoFacts | null {
  const [movie] = boxes(bytes, "moov");
  const [head] = movie ? boxes(movie, "mvhd") : [];
  if (!movie || !head) return null;
  const [ticksPerSecond, ticks] =
    head[0] === 1
      ? [head.readUInt32BE(20), Number(head.readBigUInt64BE(24))]
      : [head.readUInt32BE(12), head.readUInt32BE(16)];

  // A track's head ends with its size, which is zero for sound.
  const size = [...boxes(movie, "trak")]
    .flatMap((track) => [...boxes(track, "tkhd")])
    .map((track) => ({
      width: track.readUInt16BE(track.length - 8),
      height: track.readUInt16BE(track.length - 4),
    }))
    .find(({ width }) => width > 0);
  const durationMs = Math.round((ticks / ticksPerSecond) * 1000);
  return size ? { type: "video/mp4", ...size, durationMs } : null;
}

const WEBM_SIGNATURE = 0x1a45dfa3;
/** Segment, info, tracks, track and video: the elements that hold what is wanted. */
const WEBM_HOLDERS = [0x18538067, 0x1549a966, 0x1654ae6b, 0xae, 0xe0];
const [WEBM_WIDTH, WEBM_HEIGHT, WEBM_DURATION, WEBM_FRAMES] = [0xb0, 0xba, 0x4489, 0x1f43b675];

/** Ids and sizes tell their own length, by the zero bits that they begin with. */
const lengthAt = (bytes: Buffer, at: number) => Math.clz32(bytes.readUInt8(at)) - 23;
const numberIn = (bytes: Buffer) => bytes.reduce((sum, byte) => sum * 256 + byte, 0);

function webmFacts(bytes: Buffer): VideoFacts | null {
  const found = new Map<number, Buffer>();
  for (let at = 0; at < bytes.length && !found.has(WEBM_FRAMES); ) {
    const sizeAt = at + lengthAt(bytes, at);
    const start = sizeAt + lengthAt(bytes, sizeAt);
    const id = numberIn(bytes.subarray(at, sizeAt));
    const size = Buffer.from(bytes.subarray(sizeAt, start));
    size.writeUInt8(size.readUInt8() & (0xff >> size.length));
    found.set(id, bytes.subarray(start, start + numberIn(size)));
    at = WEBM_HOLDERS.includes(id) ? start : start + numberIn(size);
  }
  const [width, height, time] = [WEBM_WIDTH, WEBM_HEIGHT, WEBM_DURATION].map((id) => found.get(id));
  if (!width || !height) return null;
  // A recording that was written as it went along names no duration.
  const duration = time?.length === 8 ? time.readDoubleBE() : (time?.readFloatBE() ?? 0);
  const size = { width: numberIn(width), height: numberIn(height) };
  return { type: "video/webm", ...size, durationMs: Math.round(duration) };
}

/** Of an MP4, QuickTime or WebM file that has a picture track; null for anything else. */
export function videoFacts(bytes: Buffer): VideoFacts | null {
  try {
    return bytes.readUInt32BE() === WEBM_SIGNATURE ? webmFacts(bytes) : mp4Facts(bytes);
  } catch {
    return null;
  }
}
