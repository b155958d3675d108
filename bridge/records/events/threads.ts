import type { Thread } from "../constellations/Thread";
import type { Message } from "../Message";

/** The trails of constellations. */
export type ThreadEvent = { constellationId: string } & (
  | { type: "thread:updated"; thread: Thread }
  | { type: "thread:message"; thread: Thread; message: Message }
  | { type: "thread:deleted"; nebulaId: string; threadId: string; parentMessageId: string | null }
);
