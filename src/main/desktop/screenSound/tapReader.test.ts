/*
 * Feeds the reader byte pieces and JSON lines under a fake clock, and checks which messages come
 * out and when. Each test builds its own reader through one helper, which records the messages
 * sent and the silent processes. Looking at the messages empties their record, so an expectation
 * sees just what came since the one before.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { FromHelper } from "./messages";
import { tapReader } from "./tapReader";

// The clock has to be fake before a reader is made, since making one starts its two timers at
// once.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function listen() {
  const sent: FromHelper[] = [];
  const silent: number[] = [];
  const reader = tapReader(
    "app",
    (message) => sent.push(message),
    (pids) => silent.push(...pids),
  );
  return {
    ...reader,
    silent,
    report: (message_type: string, data: unknown) =>
      reader.takeLine(JSON.stringify({ message_type, data })),
    /** Formats in short, chunks by their bytes. */
    take: () =>
      sent.splice(0).map((message) => {
        if (message.type === "chunk") return [...message.data];
        return message.type === "format"
          ? `${message.format.channels} ${message.format.float ? "float" : "whole"}`
          : message.message;
      }),
    sizes: () => sent.splice(0).map((message) => message.type === "chunk" && message.data.length),
  };
}

// The last column is 20 ms of sound in bytes: 48,000 × 0.02 = 960 frames, times the channels,
// times 4 bytes for float or 2 for whole. Two channels of 32 bits so need 960 × 2 × 4 = 7680.
test.each([
  [1, 16, "1 whole", 1920],
  [2, 16, "2 whole", 3840],
  [2, 32, "2 float", 7680],
  [6, 24, "1 whole", 1920],
])("%i channels of %i bits", (channels_per_frame, bits_per_channel, format, enough) => {
  const { takeSound, report, take, sizes } = listen();
  report("metadata", { channels_per_frame, bits_per_channel });
  expect(take()).toEqual([format]);

  takeSound(new Uint8Array(enough - 1));
  expect(sizes()).toEqual([]);
  // One byte over the mark: the chunk leaves with all it holds, 1921 bytes in the first row, and
  // isn't cut at 1920.
  takeSound(new Uint8Array(2));
  takeSound(new Uint8Array(5));
  expect(sizes()).toEqual([enough + 1]);
  vi.advanceTimersByTime(40);
  expect(sizes()).toEqual([5]);
  // This passes the 1500 ms wait as well. A second format would show up here as false, and an
  // empty flush as 0.
  vi.advanceTimersByTime(2000);
  expect(sizes()).toEqual([]);
});

test("sound that comes before its format waits for it, for 1.5 seconds", () => {
  const { takeSound, takeLine, report, take } = listen();
  takeSound(new Uint8Array([1, 2]));
  for (const line of ["", "no JSON", "null", '{"message_type":"metadata"}']) takeLine(line);
  report("stream_start", {});
  vi.advanceTimersByTime(1499);
  takeSound(new Uint8Array([3]));
  expect(take()).toEqual([]);

  // At 1500 ms the fallback format goes out, and the flush at 1520 ms sends the three early bytes
  // as one chunk. The metadata after that comes too late to change anything.
  vi.advanceTimersByTime(41);
  report("metadata", { channels_per_frame: 2, bits_per_channel: 32 });
  expect(take()).toEqual(["1 whole", [1, 2, 3]]);
});

test("what the tool complains of is passed on", () => {
  const { report, take, silent } = listen();
  // A context without `failed_pids` counts as none, so this message is still sent; the one with
  // pids below goes to `silent` instead.
  report("error", { message: "No permission", context: { suggestion: "Allow it" } });
  report("error", {});
  report("error", { message: "Unknown", context: { failed_pids: "12, 345" } });
  expect([take(), silent]).toEqual([
    ["No permission", "capture failed"],
    [12, 345],
  ]);
});
