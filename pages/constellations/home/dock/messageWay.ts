import type { InboxItem } from "../../../../bridge/records/constellations/Inbox";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { loadAhead } from "../../basics/details";
import { threadOf } from "../../basics/lists/inbox";
import { hasChat, nebulaAt } from "../../basics/nebulas/nebulas";
import type { CxPlace, CxWay } from "../../basics/ways/phase";

/** Up there, for what no small chat shows: older messages, and those of trails and signals. Else null. */
export async function wayToMessage(
  item: InboxItem,
  place: CxPlace,
  id: string,
): Promise<CxWay | null> {
  await loadAhead(place.constellationId);
  const nebula = nebulaAt(place);
  if (!nebula) return null;
  if (hasChat(nebula)) {
    const newest = await answerOf(nimbro.conversations.messages(nebula.conversationId));
    if (!newest?.ok || newest.data.messages.some((message) => message.id === id)) return null;
  }
  return { ...place, message: { id, threadId: await threadOf(item) } };
}
