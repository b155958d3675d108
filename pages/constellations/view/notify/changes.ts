// What the menus of a nebula change shows once the server has answered.
import type { MuteDuration } from "../../../../bridge/records/Conversation";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { loadConstellation } from "../../basics/details";
import { reloadLists } from "../../basics/lists/lists";
import { changeNotify } from "../../basics/lists/notifyChanges";

/** Null lets it be heard again. */
export const mute = (
  constellationId: string,
  { id, conversationId }: Nebula,
  duration: MuteDuration | null,
) => changeNotify(constellationId, id, () => nimbro.conversations.mute(conversationId, duration));

/** Whatever the server says, what it has then is what shows. */
export async function markRead(constellationId: string, { conversationId }: Nebula): Promise<void> {
  if (!(await answerOf(nimbro.conversations.markRead(conversationId)))) return;
  void loadConstellation(constellationId);
  reloadLists();
}
