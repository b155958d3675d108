import { id, orNull, shape } from "../shape";
import { type Message, message } from "./Message";

/** A message that is pinned in its chat. */
export interface ChatPin {
  message: Message;
  pinnedBy?: string | null;
}

export const chatPin = shape<ChatPin>({ message, pinnedBy: orNull(id) });
