import type { ScreenSoundFormat } from "../../../../bridge/records/ScreenSource";

/** What passes between the host and the process that captures. */
export type ToHelper = { type: "start"; sourceId: string; nimbroPids: number[] } | { type: "stop" };

export type FromHelper =
  /** Comes once, before any chunk. */
  | { type: "format"; format: ScreenSoundFormat }
  | { type: "chunk"; data: Uint8Array }
  | { type: "error"; message: string };
