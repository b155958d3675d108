// Music out of nothing: what is written down becomes a sound file when somebody first plays it.
import { render } from "../../../scripts/sounds/render";
import { RATE } from "../../../scripts/sounds/samples";
import type { Score } from "../../../scripts/sounds/score";

const HEADER_BYTES = 44;
const LOUDNESS = -22;

/** One channel of 16 bits. */
export function wav(samples: Float32Array, rate = RATE): Buffer {
  const bytes = Buffer.alloc(HEADER_BYTES + 2 * samples.length);
  bytes.write("RIFF");
  bytes.writeUInt32LE(bytes.length - 8, 4);
  bytes.write("WAVEfmt ", 8);
  bytes.writeUInt32LE(16, 16);
  bytes.writeUInt16LE(1, 20);
  bytes.writeUInt16LE(1, 22);
  bytes.writeUInt32LE(rate, 24);
  bytes.writeUInt32LE(2 * rate, 28);
  bytes.writeUInt16LE(2, 32);
  bytes.writeUInt16LE(16, 34);
  bytes.write("data", 36);
  bytes.writeUInt32LE(2 * samples.length, 40);
  samples.forEach((sample, at) => {
    bytes.writeInt16LE(
      Math.round(Math.max(-1, Math.min(1, sample)) * 32_767),
      HEADER_BYTES + 2 * at,
    );
  });
  return bytes;
}

export const playScore = (score: Score): Buffer => wav(render(score, LOUDNESS));
