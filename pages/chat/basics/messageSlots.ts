import type { ComponentType, ReactNode } from "react";
import type { Crosspost, Message } from "../../../bridge/records/Message";
import type { LiveCard } from "../../../bridge/records/MessageCards";
import type { SystemEvent } from "../../../bridge/records/SystemEvent";

interface MessageSlots {
  /**
   * In place of an event's text. A line carries its message's id as `data-message-id`, for jumps and the
   * arrow keys, and so has a name and a `tabIndex` of -1.
   */
  eventLines: Partial<Record<SystemEvent["type"], ComponentType<{ message: Message }>>>;
  /** Under a message. Nothing for a text without an invitation. */
  inviteCard?: (text: string) => ReactNode;
  /** In a live alert, before the link to its site: the way to watch it with others. */
  watchTogether?: (card: LiveCard) => ReactNode;
  /** Leads to a constellation of mine, from which a message was posted. */
  openCrosspost?: (crosspost: Crosspost) => void;
}

/** What later folders draw in messages. `home` fills it before the first chat opens. */
export const messageSlots: MessageSlots = { eventLines: {} };
