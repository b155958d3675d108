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
  // After the size: eight bits a channel, and red, green and blue.
  const head = Buffer.from("00000000000000000802000000", "hex");
  head.writeUInt32BE(width, 0);
  head.writeUInt32BE(height, 4);
  const chunks = [
    chunk("IHDR", head),
    chunk("IDAT", deflateSync(rows)),
    chunk("IEND", Buffer.of()),
  ];
  return Buffer.concat([PNG_SIGNATURE, ...chunks]);
}
