import { useState } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { ChatViewProps, NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";
import { inSession } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import type { Detail } from "../../basics/details";
import { useConstellation } from "../../basics/here";

interface NewSinceInfo {
  /** When I had last read it. */
  since: string;
  count: number;
}

/** What is new in a nebula, where anything is. */
const snapshot = ({ kind, lastReadAt, unreadCount }: Nebula): NewSinceInfo | null =>
  kind === "text" && lastReadAt && unreadCount > 0
    ? { since: lastReadAt, count: unreadCount }
    : null;

interface Taken {
  info: NewSinceInfo | null;
  from: Detail;
  isFinal: boolean;
}

/**
 * What was new in a nebula when it opened: that I read it changes nothing. Where nothing was known to be
 * new, the next load has a say too. Who talks where is no part of a `Detail`, and so counts for no load.
 */
function useNewSince(nebula: Nebula) {
  const detail = useConstellation((detail) => detail);
  const [taken, setTaken] = useState<Taken>(() => ({
    info: snapshot(nebula),
    from: detail,
    isFinal: false,
  }));
  if (!taken.isFinal && taken.from !== detail)
    setTaken({ info: taken.info ?? snapshot(nebula), from: detail, isFinal: true });

  return {
    info: taken.info,
    clear: () => setTaken((old) => ({ ...old, info: null, isFinal: true })),
  };
}

/** The line before what is new, until I take it away. */
export function useLine(
  nebula: Nebula,
  onRead: ChatViewProps["onRead"],
): NebulaChatAdapter["newSince"] {
  const { info, clear } = useNewSince(nebula);
  const { conversationId } = nebula;
  async function markRead() {
    clear();
    const answer = await inSession(nimbro.conversations.markRead(conversationId));
    if (answer?.ok) onRead(conversationId);
  }
  return info ? { ...info, onClear: clear, onMarkRead: () => void markRead() } : undefined;
}
