/*
 * Checks how raw pieces of sound from the host become frames on a track, and how a capture ends.
 * The host, the track generator and AudioData are all faked, and whatever the code writes lands in
 * `writer.written`. Each test lets the host answer the start, announces pieces, then compares the
 * frames or counts the clean-up calls. The writer is shared by all captures, so its state is put
 * back before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { ScreenSoundFormat } from "../../../../../bridge/records/ScreenSource";
import { host, settle } from "../../../../../tests/pages/host";
import { capturedSound } from "./capturedSound";

interface Frames {
  format: string;
  numberOfChannels: number;
  numberOfFrames: number;
  timestamp: number;
  data: Uint8Array;
}

const STEREO: ScreenSoundFormat = { sampleRate: 48_000, channels: 2, float: false, scope: "app" };

const writer = {
  desiredSize: 1,
  written: [] as Frames[],
  closed: 0,
  // Has to return a promise, since the code under test calls `catch` on the result.
  write: async (frames: Frames) => void writer.written.push(frames),
  close: async () => void writer.closed++,
};
const stopTrack = vi.fn();

vi.stubGlobal(
  "MediaStreamTrackGenerator",
  class {
    stop = stopTrack;
    writable = { getWriter: () => writer };
  },
);
vi.stubGlobal(
  "AudioData",
  class {
    /**
     * Keeps the init object's fields readable. A real AudioData gives its bytes out only through
     * `copyTo`.
     */
    constructor(frames: Frames) {
      Object.assign(this, frames);
    }
  },
);

let wanted: AbortController;
beforeEach(() => {
  wanted = new AbortController();
  Object.assign(writer, { desiredSize: 1, written: [], closed: 0 });
  stopTrack.mockClear();
  return () => {
    wanted.abort();
    // This comes after the common reset, and the end speaks to the host.
    host.reset();
  };
});

const hear = (...pieces: number[][]) =>
  host.announces("calls.screenSound.onChunk", ...pieces.map((bytes) => Uint8Array.from(bytes)));

async function capture(format = STEREO) {
  host.answers("calls.screenSound.start", { ok: true, format });
  const sound = await capturedSound("screen:0:0", wanted.signal);
  if (!sound) throw new Error("No sound");
  return sound;
}

const heard = () => writer.written.map(({ data }) => [...data]);

test("no byte is lost, from before the format is known to a frame in three pieces", async () => {
  const giveFormat = host.holds("calls.screenSound.start");
  const capturing = capturedSound("window:7:0", wanted.signal);
  await hear([1, 2, 3], [4, 5]);
  await giveFormat({ ok: true, format: STEREO });
  // A stereo frame of 16-bit samples takes 4 bytes. The early 5 bytes gave one frame and left 5
  // over; 6 and 7 still make no whole frame, then ten more bytes complete three, and 17 stays
  // behind.
  await hear([6], [7], [8, 9, 10, 11, 12, 13, 14, 15, 16, 17]);
  expect(heard()).toEqual([
    [1, 2, 3, 4],
    [5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16],
  ]);
  expect((await capturing)?.received()).toBe(5);
});

test.each([
  [STEREO, "s16", 4],
  [{ ...STEREO, channels: 1 as const }, "s16", 8],
  [{ ...STEREO, float: true }, "f32", 2],
])("%o becomes %s, and what falls behind leaves no hole", async (format, samples, frames) => {
  await capture(format);
  const piece = Array.from({ length: 16 }, (_, index) => index);
  await hear(piece);
  // One below the limit of -25, so this piece is dropped, while exactly -25 still passes. The
  // dropped frames don't count towards the time: in 16-bit stereo the next piece is stamped 83 µs,
  // straight after the first four frames.
  writer.desiredSize = -26;
  await hear(piece);
  writer.desiredSize = -25;
  await hear(piece);
  const shared = { format: samples, numberOfChannels: format.channels, numberOfFrames: frames };
  expect(writer.written).toMatchObject([
    { ...shared, timestamp: 0 },
    { ...shared, timestamp: Math.round((frames * 1_000_000) / 48_000) },
  ]);
});

test.each<[string, (life: AbortController) => unknown]>([
  ["here", (life) => life.abort()],
  ["by the host", () => host.announces("calls.screenSound.onEnded", undefined)],
  ["by another capture", () => capture()],
])("a capture that is ended %s is heard no more", async (_how, end) => {
  const { life } = await capture();
  await end(life);
  // A signal fires its abort event only once, so aborting again must leave the counts below at
  // one.
  await settle(() => life.abort());
  writer.written = [];
  await hear([1, 2, 3, 4]);
  // After a replacement the second capture still listens, so the four bytes give one frame, which
  // is its own.
  const isReplaced = host.calls("calls.screenSound.start").length > 1;
  expect([life.signal.aborted, heard().length, writer.closed]).toEqual([
    true,
    Number(isReplaced),
    1,
  ]);
  expect([stopTrack.mock.calls.length, host.calls("calls.screenSound.stop").length]).toEqual([
    1, 1,
  ]);
});

test("a host that has no sound to give", async () => {
  expect(await capturedSound("screen:0:0", wanted.signal)).toBeNull();
  // The track is made before the host answers, so a refusal has to stop it.
  expect(stopTrack).toHaveBeenCalledOnce();
});
