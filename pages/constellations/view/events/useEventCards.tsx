import type { NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";

type Cards = Required<Pick<NebulaChatAdapter, "cardFor" | "bodyFor">>;

const NONE: Cards = { cardFor: () => null, bodyFor: () => null };

/** What the messages that announce events show. The same functions until other messages do. */
export function useEventCards(): Cards {
  return NONE;
}
