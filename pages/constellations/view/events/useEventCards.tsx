/*
 * Finds the messages that announce events and gives the chat a card and a short text for them;
 * other messages get neither.
 */
import { useMemo } from "react";
import { useShallow } from "zustand/react/shallow";
import type { Message } from "../../../../bridge/records/Message";
import type { NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";
import { EventCard } from "./EventCard";
import { usePlans } from "./usePlans";

type Cards = Required<Pick<NebulaChatAdapter, "cardFor" | "bodyFor">>;

/** What the messages that announce events show. The same functions until other messages do. */
export function useEventCards(): Cards {
  // Events without a message drop out. The shallow comparison keeps the old array while the ids
  // are equal, so a tick of the clock does not make new functions below.
  const announcements = usePlans(
    useShallow((events) => events.flatMap(({ messageId }) => messageId ?? [])),
  );
  return useMemo(() => {
    const ids = new Set(announcements);
    const announces = ({ id }: Message) => ids.has(id);
    return {
      cardFor: (message) => announces(message) && <EventCard messageId={message.id} />,
      bodyFor: (message) => (announces(message) ? "made an event 🗓️" : null),
    };
  }, [announcements]);
}
