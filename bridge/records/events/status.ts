import type { PauseInfo, UpdateRequiredInfo } from "../AppStatus";

/** The host's own word on the session and on the line to the server. */
export type StatusEvent =
  | { type: "connection"; connected: boolean }
  | { type: "session:expired" }
  | ({ type: "app:update-required" } & UpdateRequiredInfo)
  | ({ type: "app:paused" } & PauseInfo)
  | { type: "app:resumed" };
