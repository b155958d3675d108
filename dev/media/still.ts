// The screen of somebody without a browser: one picture, again and again.
import { readFileSync } from "node:fs";
import { TrackInfo, TrackSource, TrackType } from "@livekit/protocol";
import { RtpHeader, RtpPacket } from "werift";
import type { Publication } from "./Member";
import { nextSid } from "./seats";
import type { Source } from "./upstream";

const PICTURE = new URL("./screen.webp", import.meta.url);
/** What is sent before a browser is all ear is lost, and it may not know that it missed anything. */
const AGAIN_MS = 1000;
const PART_SIZE = 1100;
const CLOCK_RATE = 90_000;
const BEGINS = 0x10;

/** A plain WebP file is one whole picture of VP8 behind 20 bytes, the last 4 of which are its size. */
function readPicture(): Buffer {
  const file = readFileSync(PICTURE);
  return file.subarray(20, 20 + file.readUInt32LE(16));
}

export function stillScreen(): { publication: Publication; source: Source } {
  const picture = readPicture();
  const parts = Array.from({ length: Math.ceil(picture.length / PART_SIZE) }, (_, index) =>
    picture.subarray(index * PART_SIZE, (index + 1) * PART_SIZE),
  );
  const [sid, start] = [nextSid("TR"), performance.now()];
  let sequenceNumber = 0;

  function send(): void {
    const timestamp = Math.round(((performance.now() - start) * CLOCK_RATE) / 1000);
    for (const [index, part] of parts.entries()) {
      sequenceNumber = (sequenceNumber + 1) % 2 ** 16;
      const marker = index === parts.length - 1;
      const header = new RtpHeader({ timestamp, sequenceNumber, marker });
      const mark = Buffer.of(index === 0 ? BEGINS : 0);
      source.onPacket?.(new RtpPacket(header, Buffer.concat([mark, part])), {});
    }
  }

  const timer = setInterval(send, AGAIN_MS).unref();
  const source: Source = { cid: "", askForPicture: send, end: () => clearInterval(timer) };
  const info = new TrackInfo({
    sid,
    type: TrackType.VIDEO,
    source: TrackSource.SCREEN_SHARE,
    width: 1280,
    height: 720,
    mimeType: "video/VP8",
  });
  return { publication: { info, cid: "", isOn: false, views: new Map() }, source };
}
