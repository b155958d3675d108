import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { answerOf, type Tell } from "../../../foundation/answers/session";
import { mayPass, tryLater } from "../../../foundation/answers/tryLater";
import { nimbro } from "../../../foundation/bridge";
import { threads } from "../../basics/nebulas/threads";

const PREVIEW_MAX = 200;

interface Written {
  title: string;
  tagIds: readonly string[];
  text: string;
}

/** Nobody is to find it empty, however bad the line is. */
async function takeBack(constellationId: string, threadId: string): Promise<void> {
  const answer = await answerOf(threads.remove(constellationId, threadId));
  if (answer?.ok === false && mayPass(answer))
    tryLater(threadId, () => takeBack(constellationId, threadId));
}

/**
 * Starts it, and says its first words in it: wherever its writer is by then, none stays without them.
 * Null if it was refused.
 */
export async function sendSignal(
  constellationId: string,
  { id, conversationId }: Pick<Nebula, "id" | "conversationId">,
  { title, tagIds, text }: Written,
  tell: Tell,
): Promise<Thread | null> {
  const started = await answerOf(threads.start(constellationId, id, { title, tagIds }), tell);
  if (!started?.ok) return null;
  const { thread } = started.data;
  const options = { threadId: thread.id };
  const sent = await answerOf(
    nimbro.conversations.send(conversationId, text, null, null, options),
    tell,
  );
  if (sent?.ok) return { ...thread, preview: text.slice(0, PREVIEW_MAX) };
  if (sent) void takeBack(constellationId, thread.id);
  return null;
}
