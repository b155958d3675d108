import { crc32, deflateSync } from "node:zlib";
import type { Size } from "./pictureSize";

export type Colour = [red: number, green: number, blue: number];

const PNG_SIGNATURE = Buffer.from("89504e470d0a1a0a", "hex");

export const colourOf = (hex: number): Colour => [hex >> 16, (hex >> 8) & 0xff, hex & 0xff];

/** A share of 0 leaves the colour below as it is, one of 1 covers it. */
export function mix(under: Colour, over: Colour, share: number): Colour {
  const part = Math.min(1, Math.max(0, share));
  return [
    under[0] + (over[0] - under[0]) * part,
    under[1] + (over[1] - under[1]) * part,
    under[2] + (over[2] - under[2]) * part,
  ];
}

function chunk(name: string, data: Buffer): Buffer {
  const bytes = Buffer.alloc(data.length + 12);
  bytes.writeUInt32BE(data.length);
  bytes.write(name, 4);
  data.copy(bytes, 8);
  bytes.writeUInt32BE(crc32(bytes.subarray(4, -4)), bytes.length - 4);
  return bytes;
}

/** After the size: eight bits a channel, and red, green, blue, then perhaps opacity. */
function header({ width, height }: Size, colourType: 2 | 6): Buffer {
  const head = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, colourType, 0, 0, 0]);
  head.writeUInt32BE(width, 0);
  head.writeUInt32BE(height, 4);
  return chunk("IHDR", head);
}

/** `columnAt` is asked once for each column, so that it can prepare what its pixels share. */
export function png(
  { width, height }: Size,
  columnAt: (x: number) => (y: number) => Colour,
): Buffer {
  // Each row begins with a zero: it is stored as it is.
  const rowLength = 1 + width * 3;
  const rows = Buffer.alloc(rowLength * height);
  for (let x = 0; x < width; x++) {
    const colourAt = columnAt(x);
    for (let y = 0; y < height; y++) rows.set(colourAt(y), y * rowLength + 1 + x * 3);
  }
  return pngOfRows({ width, height }, rows);
}

/** Of rows as they are stored: a zero, and then red, green and blue for every pixel. */
export function pngOfRows(size: Size, rows: Buffer, level?: number): Buffer {
  const picture = [header(size, 2), chunk("IDAT", deflateSync(rows, { level }))];
  return Buffer.concat([PNG_SIGNATURE, ...picture, chunk("IEND", Buffer.of())]);
}

const uint32 = (...numbers: number[]) => {
  const bytes = Buffer.alloc(4 * numbers.length);
  for (const [place, number] of numbers.entries()) bytes.writeUInt32BE(number, 4 * place);
  return bytes;
};

/**
 * Frames that follow one another for ever. Each has its rows as they are stored: a zero, and then
 * red, green, blue and opacity for every pixel.
 */
export function movingPng(size: Size, frames: Buffer[], frameMs: number): Buffer {
  let step = 0;
  const delay = Buffer.from([frameMs >> 8, frameMs & 0xff, 1000 >> 8, 1000 & 0xff, 0, 0]);
  const moving = frames.flatMap((rows, frame) => {
    const control = Buffer.concat([uint32(step++, size.width, size.height, 0, 0), delay]);
    const data = deflateSync(rows, { level: 1 });
    // The first is the whole picture for those who know no motion.
    const drawn =
      frame === 0 ? chunk("IDAT", data) : chunk("fdAT", Buffer.concat([uint32(step++), data]));
    return [chunk("fcTL", control), drawn];
  });
  const count = chunk("acTL", uint32(frames.length, 0));
  const chunks = [header(size, 6), count, ...moving, chunk("IEND", Buffer.of())];
  return Buffer.concat([PNG_SIGNATURE, ...chunks]);
}
