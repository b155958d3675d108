import type { ReactNode } from "react";
import type { Crosspost } from "../../../bridge/records/Message";
import type { LiveCard } from "../../../bridge/records/MessageCards";
import type { Tell } from "../../foundation/answers/session";

interface MessageSlots {
  /** Under a message. Nothing for a text without an invitation. */
  inviteCard?: (text: string, tell: Tell) => ReactNode;
  /** In a live alert, before the link to its site: the way to watch it with others. */
  watchTogether?: (card: LiveCard, conversationId: string) => ReactNode;
  /** Leads to the constellation from which a message was posted. */
  openCrosspost?: (crosspost: Crosspost) => void;
}

/** What later folders draw in messages. `home` fills it before the first chat opens. */
export const messageSlots: MessageSlots = {};
