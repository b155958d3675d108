import type { ScreenSoundFormat } from "../../../../bridge/records/ScreenSource";

export interface Wanted {
  sourceId: string;
  /** The processes that play Nimbro's own sound. */
  nimbroPids: number[];
}

/** What passes between the host and the process that captures. */
export type ToHelper = ({ type: "start" } & Wanted) | { type: "stop" };

export type FromHelper =
  /** Comes once, before any chunk. */
  | { type: "format"; format: ScreenSoundFormat }
  | { type: "chunk"; data: Uint8Array }
  | { type: "error"; message: string };
