// What waits for me in all my constellations, and how much.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type {
  InboxCounts,
  InboxItem,
  InboxPage,
  InboxTab,
} from "../../../../bridge/records/constellations/Inbox";
import { reuse } from "../../../foundation/answers/reuse";
import { answerOf, perSession, sessionStore } from "../../../foundation/answers/session";
import { useMyAccount } from "../../../people/basics/account/myAccount";
import { community } from "../client";

/** All 0 before the first answer. */
export const useInboxCounts = sessionStore(
  (): InboxCounts => ({ all: 0, mentions: 0, replies: 0, events: 0, requests: 0 }),
);

/** The numbers of the newest question, and of the one whose answer shows. */
const questions = perSession((ended) => ({ ended, newest: 0, shown: 0 }));

/** Each answer tells the counts too, unless what shows was asked for later. */
export async function askInbox(
  tab: InboxTab,
  before: string | null = null,
): Promise<ApiResult<InboxPage>> {
  const asked = questions();
  const question = ++asked.newest;
  const answer = await community.inbox(tab, before);
  if (answer.ok && question > asked.shown && !asked.ended.aborted) {
    asked.shown = question;
    useInboxCounts.setState((old) => reuse(old, answer.data.counts), true);
  }
  return answer;
}

/**
 * The trail or signal in which an entry was said, which it does not tell. The search does: what somebody
 * had said last by then comes first.
 */
export async function threadOf(item: InboxItem): Promise<string | null> {
  if (item.kind !== "mention" && item.kind !== "reply") return null;
  const { constellation, sender, createdAt, messageId } = item;
  const before = new Date(Date.parse(createdAt) + 1).toISOString();
  const filters = { q: "", from: sender.id, in: null, has: null, before };
  const answer = await answerOf(community.search(constellation.id, filters));
  const hits = answer?.ok ? answer.data.results : [];
  return hits.find(({ message }) => message.id === messageId)?.message.threadId ?? null;
}

/** An account that its family manages has none. */
export async function loadInboxCounts(): Promise<void> {
  if (!useMyAccount.getState().restricted) await answerOf(askInbox("all"));
}
