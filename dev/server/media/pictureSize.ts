// The real server makes WebP of every picture. This one has no codec: it keeps the bytes as they came
// and sends them under the WebP type that the host asks for. Browsers go by the bytes and draw them
// all the same, so what is left to do here is to read the size that they will draw.

export interface Size {
  width: number;
  height: number;
}

const JPEG_FRAMES = [0xc0, 0xc1, 0xc2];
const EXIF_SEGMENT = 0xe1;
const ORIENTATION_TAG = 0x0112;
const FIRST_SIDEWAYS_ORIENTATION = 5;

const wordAt = (bytes: Buffer, start: number, length = 4) =>
  bytes.toString("latin1", start, start + length);

/** Cameras store an upright photo on its side, with a note that browsers follow. */
function liesSideways(exif: Buffer): boolean {
  const tiff = new DataView(exif.buffer, exif.byteOffset + 6, exif.length - 6);
  const little = wordAt(exif, 6, 2) === "II";
  const table = tiff.getUint32(4, little);
  for (let index = 0; index < tiff.getUint16(table, little); index++) {
    const entry = table + 2 + index * 12;
    if (tiff.getUint16(entry, little) === ORIENTATION_TAG) {
      return tiff.getUint16(entry + 8, little) >= FIRST_SIDEWAYS_ORIENTATION;
    }
  }
  return false;
}

function jpegSize(bytes: Buffer): Size {
  let sideways = false;
  for (let at = 2; ; at += 2 + bytes.readUInt16BE(at + 2)) {
    const marker = bytes.readUInt8(at + 1);
    const segment = bytes.subarray(at + 4);
    if (marker === EXIF_SEGMENT && wordAt(segment, 0) === "Exif") sideways = liesSideways(segment);
    if (JPEG_FRAMES.includes(marker)) {
      const [height, width] = [segment.readUInt16BE(1), segment.readUInt16BE(3)];
      return sideways ? { width: height, height: width } : { width, height };
    }
  }
}

function webpSize(bytes: Buffer): Size {
  const form = wordAt(bytes, 12);
  if (form === "VP8X") {
    return { width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 };
  }
  if (form === "VP8L") {
    const bits = bytes.readUInt32LE(21);
    return { width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1 };
  }
  return { width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff };
}

function readSize(bytes: Buffer): Size | null {
  if (wordAt(bytes, 0) === "\x89PNG") {
    return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
  }
  if (wordAt(bytes, 0) === "GIF8") {
    return { width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) };
  }
  if (wordAt(bytes, 8) === "WEBP") return webpSize(bytes);
  return wordAt(bytes, 0, 3) === "\xff\xd8\xff" ? jpegSize(bytes) : null;
}

/** Of a PNG, JPEG, GIF or WebP; null for anything else, and for one that breaks off early. */
export function pictureSize(bytes: Buffer): Size | null {
  try {
    return readSize(bytes);
  } catch {
    return null;
  }
}
