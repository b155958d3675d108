import type { Message } from "./Message";

/** A message that is pinned in its chat. */
export interface ChatPin {
  message: Message;
  pinnedBy?: string | null;
}
