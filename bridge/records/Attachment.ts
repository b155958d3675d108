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
