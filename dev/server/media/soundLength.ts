// How long a sound lasts. The real server asks its codec; this one reads what the file says of itself.

const OPUS_RATE = 48_000;
const NO_POSITION = 0xffffffffffffffffn;

/** The parts of a WAV file follow one another, each with its name and its length. */
function wavSeconds(bytes: Buffer): number {
  let bytesPerSecond = 0;
  for (let at = 12; at + 8 <= bytes.length; ) {
    const name = bytes.toString("latin1", at, at + 4);
    const length = bytes.readUInt32LE(at + 4);
    if (name === "fmt ") bytesPerSecond = bytes.readUInt32LE(at + 16);
    if (name === "data") return Math.min(length, bytes.length - at - 8) / bytesPerSecond;
    at += 8 + length + (length % 2);
  }
  return 0;
}

/** Each page tells how many samples there are up to its end. */
function oggSeconds(bytes: Buffer): number {
  const vorbis = bytes.indexOf("\x01vorbis", 0, "latin1");
  const rate = vorbis < 0 ? OPUS_RATE : bytes.readUInt32LE(vorbis + 12);
  const samples = bytes.readBigUInt64LE(bytes.lastIndexOf("OggS") + 6);
  return samples === NO_POSITION ? 0 : Number(samples) / rate;
}

function readLength(bytes: Buffer): number {
  const word = bytes.toString("latin1", 0, 4);
  if (word === "RIFF") return wavSeconds(bytes);
  return word === "OggS" ? oggSeconds(bytes) : 0;
}

/** In seconds, of a WAV or an Ogg file; 0 where it doesn't say. */
export function soundLength(bytes: Buffer): number {
  try {
    const seconds = readLength(bytes);
    return Number.isFinite(seconds) ? seconds : 0;
  } catch {
    return 0;
  }
}
