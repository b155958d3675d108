/** A screen or a window that can be shared. */
export interface ScreenSource {
  id: string;
  name: string;
  kind: "screen" | "window";
  /** A data address; empty when the system gave no picture. */
  thumbnail: string;
  /** The icon of the window's program, as a data address. */
  icon: string | null;
}

/** Whose sound can go with a share: the shared program's alone, the whole system's, or nobody's. */
export type ScreenSoundSupport = "app" | "system" | "none";

export interface ScreenSoundFormat {
  sampleRate: number;
  channels: 1 | 2;
  /** Samples are 32-bit floats; else 16-bit integers. */
  float: boolean;
  /** The shared program alone, or all but Nimbro. */
  scope: "app" | "computer";
}

export type ScreenSoundStart = { ok: true; format: ScreenSoundFormat } | { ok: false };
