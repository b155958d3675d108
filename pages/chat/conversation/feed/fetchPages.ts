import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { Message } from "../../../../bridge/records/Message";
import { nimbro } from "../../../foundation/bridge";
import type { LoadedPage } from "../../basics/prefetch";
import { joined, meets } from "./pages";

/** How far back catching up, or the search for a message, goes. */
export const PAGES_MAX = 120;

interface History {
  conversationId: string;
  /** For a trail. */
  threadId: string | null;
}

/** Back from `before`, or from the newest message: to `until`, or one page. */
export interface Stretch {
  before?: Message;
  until?: Message;
}

async function fetchPage(
  { conversationId, threadId }: History,
  before: Message | undefined,
): Promise<ApiResult<LoadedPage>> {
  const answer = await nimbro.conversations.messages(conversationId, before?.id ?? null, threadId);
  if (!answer.ok) return answer;
  const { messages, hasMore } = answer.data;
  return { ok: true, data: { ...answer.data, hasMore: hasMore && messages.length > 0 } };
}

export async function fetchPages(
  history: History,
  { before, until }: Stretch,
  isWanted: () => boolean,
): Promise<ApiResult<LoadedPage>> {
  let got: LoadedPage = { messages: [], hasMore: true, people: [] };
  for (let count = 0; count < PAGES_MAX && isWanted(); count++) {
    const answer = await fetchPage(history, got.messages[0] ?? before);
    if (!answer.ok) return answer;
    got = joined(answer.data, got);
    if (!until || meets(got, until)) break;
  }
  return { ok: true, data: got };
}
