// How much of a nebula reaches me is kept by the server, and shows once that has answered.
import { type ApiResult, REFUSED } from "../../../../bridge/records/ApiResult";
import type { MuteDuration } from "../../../../bridge/records/Conversation";
import type { Nebula, NotifyLevel } from "../../../../bridge/records/constellations/Nebula";
import { createTurns } from "../../../foundation/answers/myChanges";
import { answerOf, perSession } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { api } from "../../basics/client";
import { changeConstellation, loadConstellation } from "../../basics/details";
import { reloadLists } from "../../basics/lists";

const queue = perSession((ended) => ({ ended, inTurn: createTurns() }));

/** Of two changes after one another, the later stays. */
async function change(
  constellationId: string,
  nebulaId: string,
  send: () => Promise<ApiResult<unknown>>,
): Promise<void> {
  const { ended, inTurn } = queue();
  // What has waited for its turn must not be done in the name of the next person.
  const call = inTurn(nebulaId, async () => (ended.aborted ? REFUSED : send()));
  await changeConstellation(constellationId, call);
  reloadLists();
}

/** Null follows the constellation. */
export const setLevel = (constellationId: string, { id }: Nebula, level: NotifyLevel | null) =>
  change(constellationId, id, () => api.nebulaNotify(constellationId, id, level));

/** Null lets it be heard again. */
export const mute = (
  constellationId: string,
  { id, conversationId }: Nebula,
  duration: MuteDuration | null,
) => change(constellationId, id, () => nimbro.conversations.mute(conversationId, duration));

/** Whatever the server says, what it has then is what shows. */
export async function markRead(constellationId: string, { conversationId }: Nebula): Promise<void> {
  if (!(await answerOf(nimbro.conversations.markRead(conversationId)))) return;
  void loadConstellation(constellationId);
  reloadLists();
}
