// What the open inbox lists.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type {
  InboxItem,
  InboxItemOf,
  InboxPage,
  InboxTab,
} from "../../../../bridge/records/constellations/Inbox";
import { keptCopy } from "../../../foundation/answers/keptCopy";
import { answerOf, sessionStore, type Tell } from "../../../foundation/answers/session";
import { withPage } from "../../../foundation/answers/useAnswerTo";
import { community } from "../../basics/client";
import { askInbox } from "../../basics/lists/inbox";

interface List {
  tab: InboxTab;
  items: InboxItem[];
  /** There are older ones. */
  more: boolean;
  /** The keys of requests that I have answered, and the server not yet me. */
  answering: readonly string[];
}

const START = {
  tab: "all" as InboxTab,
  /** How many its person has asked to see. */
  asFar: 0,
};

export const useView = sessionStore(() => START);

export const inbox = keptCopy<List>({
  name: "inbox",
  ask: askAsFar,
  concerns: ({ type }) => type === "inbox:changed" || type === "constellation:event",
});

const olderThan = ({ tab, items }: List) => askInbox(tab, items.at(-1)?.createdAt);

function withOlder(list: List, { items, more }: InboxPage): List {
  const all = withPage(list.items, items, ({ key }) => key);
  return { ...list, items: all, more: more && all.length > list.items.length };
}

/** Loaded anew, it does not end above what somebody reads. */
async function askAsFar(): Promise<ApiResult<List>> {
  const { tab, asFar } = useView.getState();
  const first = await askInbox(tab);
  if (!first.ok) return first;
  let list: List = { tab, items: first.data.items, more: first.data.more, answering: [] };
  while (list.more && list.items.length < asFar) {
    const older = await olderThan(list);
    if (!older.ok) return older;
    list = withOlder(list, older.data);
  }
  return { ok: true, data: list };
}

export const showTab = (tab: InboxTab) => useView.setState({ tab, asFar: 0 });

/** The next time it opens as it did the first time. */
export const forgetView = () => useView.setState(START);

/** They join the very list that they go on from, or none. */
export async function showOlder(): Promise<void> {
  const list = inbox.useKept.getState().data;
  if (!list) return;
  const last = list.items.at(-1)?.key;
  const older = await answerOf(olderThan(list));
  if (!older?.ok || useView.getState().tab !== list.tab) return;
  useView.setState({ asFar: list.items.length + older.data.items.length });
  inbox.hear((now) =>
    now?.tab === list.tab && now.items.at(-1)?.key === last ? withOlder(now, older.data) : now,
  );
}

/** Without a key, all that there is. */
export async function markRead(key?: string): Promise<void> {
  await inbox.change(key ?? "all", {
    show: (list) =>
      list && {
        ...list,
        items: list.items.map((item) =>
          key === undefined || item.key === key ? { ...item, unread: false } : item,
        ),
      },
    send: () => (key === undefined ? community.inboxReadAll() : community.inboxRead([key])),
  });
  await inbox.load();
}

/** To somebody who would like to be let in. */
export async function answerRequest(
  { key, constellation, request }: InboxItemOf<"request">,
  decision: "approve" | "deny",
  tell: Tell,
): Promise<void> {
  await inbox.change(key, {
    show: (list) => list && { ...list, answering: [...list.answering, key] },
    send: () => community.answerRequest(constellation.id, request.user.id, decision),
    take: (list) => list && { ...list, items: list.items.filter((item) => item.key !== key) },
    tell,
  });
  await inbox.load();
}
