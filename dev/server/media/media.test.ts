/*
 * Builds pictures and videos byte by byte, with just the fields that matter, and checks what is
 * read from their headers. Most of them describe the same 300 by 200 picture, so one expected size
 * serves many formats. Broken and foreign bytes have to give null rather than throw. The last
 * table asks for parts of a ten-byte file and checks the status, the body and the content-range
 * header together.
 */
import { expect, test } from "vitest";
import { file } from "../http/reply";
import { paint } from "./paint";
import { pictureSize } from "./pictureSize";
import { videoFacts } from "./videoFacts";

const hex = (digits: string) => Buffer.from(digits.replaceAll(" ", ""), "hex");
const WIDE = { width: 300, height: 200 };

/**
 * After the length and the 8 bits per sample comes the height, 00c8 or 200, and then the width,
 * 012c or 300.
 */
const JPEG_FRAME = "ffc0 0011 08 00c8 012c";
/**
 * Big-endian, with a single entry: orientation 6, which swaps width and height. The length 001e
 * counts its own two bytes, and the next marker is found by it.
 */
const EXIF_ON_ITS_SIDE = "ffe1 001e 457869660000 4d4d002a00000008 0001 0112 0003 00000001 00060000";
const RIFF = "52494646 00000000 57454250";

test.each([
  ["PNG", paint("any", WIDE), WIDE],
  ["GIF", hex("474946383961 2c01 c800"), WIDE],
  ["JPEG", hex(`ffd8 ffe0 0004 0000 ${JPEG_FRAME}`), WIDE],
  ["upright JPEG", hex(`ffd8 ${EXIF_ON_ITS_SIDE} ${JPEG_FRAME}`), { width: 200, height: 300 }],
  ["lossy WebP", hex(`${RIFF} 56503820 00000000 000000 9d012a 2c01 c800`), WIDE],
  ["lossless WebP", hex(`${RIFF} 5650384c 00000000 2f 2bc13100`), WIDE],
  ["extended WebP", hex(`${RIFF} 56503858 0a000000 00000000 2b0100 c70000`), WIDE],
  ["JPEG that breaks off", hex("ffd8 ffe0 0004 0000"), null],
  ["text", Buffer.from("no picture at all"), null],
])("the size of a %s", (_name, bytes, size) => {
  expect(pictureSize(bytes)).toEqual(size);
});

/**
 * The word "size" holds the place of the four bytes that the length then overwrites. The length
 * counts the whole box, and the name must have four letters.
 */
function box(name: string, ...contents: Buffer[]): Buffer {
  const bytes = Buffer.concat([Buffer.from(`size${name}`), ...contents]);
  bytes.writeUInt32BE(bytes.length);
  return bytes;
}
const track = (size: string) => box("trak", box("tkhd", Buffer.alloc(76), hex(size)));
/**
 * 0258 is 600 ticks a second and 0384 is 900 ticks, so the movie lasts 1500 ms.
 */
const movie = (...tracks: Buffer[]) =>
  Buffer.concat([
    box("ftyp"),
    box("moov", box("mvhd", Buffer.alloc(12), hex("00000258 00000384")), ...tracks),
  ]);
/**
 * It stands first in the MP4, so a reader that stops at the first track finds no size.
 */
const SOUND = track("00000000 00000000");

test.each([
  [
    "MP4",
    movie(SOUND, track("012c0000 00c80000")),
    { type: "video/mp4", ...WIDE, durationMs: 1500 },
  ],
  ["MP4 of sound alone", movie(SOUND), null],
  [
    "WebM",
    hex(
      "1a45dfa3 80 18538067 ff 1549a966 87 4489 84 44bb8000 1654ae6b 8b ae89 e087 b082012c ba81c8",
    ),
    { type: "video/webm", ...WIDE, durationMs: 1500 },
  ],
  ["text", Buffer.from("no video at all"), null],
])("the facts of a video: %s", (_name, bytes, facts) => {
  expect(videoFacts(bytes)).toEqual(facts);
});

test.each([
  ["bytes=2-4", 206, "234", "bytes 2-4/10"],
  ["bytes=7-", 206, "789", "bytes 7-9/10"],
  ["bytes=-2", 206, "89", "bytes 8-9/10"],
  ["bytes=8-99", 206, "89", "bytes 8-9/10"],
  ["bytes=10-", 416, undefined, "bytes */10"],
  ["bytes=0-1,4-5", 200, "0123456789", undefined],
])("the range %s", (range, ...expected) => {
  const { status, body, headers } = file(Buffer.from("0123456789"), "video/mp4", range);
  expect([status, body?.toString(), headers?.["content-range"]]).toEqual(expected);
});
