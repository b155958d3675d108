import { passOnMessages, threadKey } from "../../../chat/basics/outbox";
import { passOnWords } from "../../../chat/basics/unsentTexts";
import { detailOf } from "../details";

/** A trail has been deleted. What I was writing there waits in the chat of its nebula. */
export function keepWordsOf(constellationId: string, nebulaId: string, trailId: string): void {
  const nebula = detailOf(constellationId)?.nebulas.find(({ id }) => id === nebulaId);
  if (nebula?.kind !== "text") return;
  const { conversationId } = nebula;
  const key = threadKey(conversationId, trailId);
  passOnWords(key, conversationId);
  passOnMessages(key, conversationId);
}
