/*
 * Brings sound pieces and report lines, which come in separately, into one order: a format first,
 * then chunks in that format. Until metadata or a timeout settles the format, sound is held back;
 * from then on a batcher groups it. Errors are sent whenever they come. Two timers start with the
 * reader, so its owner has to call `end` to stop them.
 */
import type { ScreenSoundFormat } from "../../../../bridge/records/ScreenSource";
import { number, oneOf, optional, or, shape, UNFIT, wholeText } from "../../../../bridge/shape";
import { batcher } from "./batcher";
import type { FromHelper } from "./messages";

export const SAMPLE_RATE = 48_000;
export const CHUNK_SECONDS = 0.02;

const FORMAT_WAIT_MS = 1500;
const FLUSH_EVERY_MS = 40;

interface Report {
  message_type: "metadata" | "error";
  data: {
    channels_per_frame?: number;
    bits_per_channel?: number;
    message: string;
    context?: { failed_pids: string };
  };
}

/**
 * A report of another type, such as `stream_start`, doesn't fit and is dropped by `takeLine`.
 */
const readReport = shape<Report>({
  message_type: oneOf("metadata", "error"),
  data: shape<Report["data"]>({
    channels_per_frame: optional(number),
    bits_per_channel: optional(number),
    message: or(wholeText, "capture failed"),
    context: optional(shape({ failed_pids: wholeText })),
  }),
});

/**
 * A line that is no JSON becomes null, which fails `readReport` like any unfit value instead of
 * throwing.
 */
function parse(line: string): unknown {
  try {
    return JSON.parse(line);
  } catch {
    return null;
  }
}

/**
 * Turns what the tap tool writes into messages for the host. `onSilent` hears of processes that the
 * tool stops for, since it knows no sound of theirs.
 */
export function tapReader(
  scope: ScreenSoundFormat["scope"],
  send: (message: FromHelper) => void,
  onSilent: (pids: number[]) => void,
) {
  /** Sound that came before its format was known. */
  const early: Uint8Array[] = [];
  // Set once, by `announce`. While it is null, no format has been sent.
  let batch: ReturnType<typeof batcher> | null = null;

  function announce(channels: 1 | 2, float: boolean): void {
    // The first format stands, since chunks may already have gone out in it.
    if (batch) return;
    clearTimeout(patience);
    // This goes before the early sound is pushed, as a push can send a chunk at once.
    send({ type: "format", format: { sampleRate: SAMPLE_RATE, channels, float, scope } });
    // In bytes: 48,000 × 0.02 = 960 frames, so 1920 for one channel of whole samples and 7680 for
    // two of floats.
    const enough = SAMPLE_RATE * CHUNK_SECONDS * channels * (float ? 4 : 2);
    batch = batcher(enough, (data) => send({ type: "chunk", data }));
    for (const piece of early.splice(0)) batch.push(piece);
  }

  const patience = setTimeout(() => announce(1, false), FORMAT_WAIT_MS);
  // Sound that doesn't fill a chunk would otherwise wait for more to come.
  const flushing = setInterval(() => batch?.flush(), FLUSH_EVERY_MS);

  return {
    takeSound(piece: Uint8Array): void {
      if (batch) batch.push(piece);
      else early.push(piece);
    },

    /** The tool reports in lines of JSON, most of which concern nobody here. */
    takeLine(line: string): void {
      const report = readReport(parse(line));
      if (report === UNFIT) return;
      const { channels_per_frame, bits_per_channel, message, context } = report.data;
      if (report.message_type === "metadata") {
        // Six channels of 24 bits, for one, are announced as one channel of whole samples.
        announce(channels_per_frame === 2 ? 2 : 1, bits_per_channel === 32);
      } else if (context) {
        // "12, 345" becomes [12, 345]; text without digits becomes an empty list.
        onSilent(context.failed_pids.match(/\d+/g)?.map(Number) ?? []);
      } else {
        send({ type: "error", message });
      }
    },

    end(): void {
      clearTimeout(patience);
      clearInterval(flushing);
    },
  };
}
