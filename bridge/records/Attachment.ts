import {
  amount,
  count,
  flag,
  id,
  listOf,
  nullable,
  oneOf,
  optional,
  or,
  shape,
  text,
} from "../shape";

/** The most that a waveform has, sent or received. */
export const PEAKS_MAX = 64;

export interface VoiceInfo {
  durationMs: number;
  /** The waveform: whole numbers from 0 to 100. */
  peaks: number[];
}

export interface VideoInfo {
  width: number;
  height: number;
  durationMs: number;
}

/** A photo or a sticker is an "image"; a video, a voice note or anything else is a "file". */
export interface Attachment {
  id: string;
  kind: "image" | "file";
  name: string;
  /** In bytes. */
  size: number;
  width?: number | null;
  height?: number | null;
  sticker?: boolean;
  voice?: VoiceInfo | null;
  video?: VideoInfo | null;
}

export const voiceInfo = shape<VoiceInfo>({ durationMs: count, peaks: listOf(count, PEAKS_MAX) });

export const attachment = shape<Attachment>({
  id,
  kind: or(oneOf("image", "file"), "file"),
  name: or(text, "File"),
  size: count,
  width: nullable(amount),
  height: nullable(amount),
  sticker: optional(flag),
  voice: nullable(voiceInfo),
  video: nullable(shape<VideoInfo>({ width: count, height: count, durationMs: count })),
});
