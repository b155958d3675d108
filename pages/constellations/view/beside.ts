// What is open in a constellation beside its nebula, or in the place of what that shows at first.
import { REFUSED } from "../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { Thread } from "../../../bridge/records/constellations/Thread";
import type { Message } from "../../../bridge/records/Message";
import { reload } from "../../foundation/answers/bursts";
import { serverCopy } from "../../foundation/answers/serverCopy";
import { sessionStore } from "../../foundation/answers/session";
import { mayPass, tryLater } from "../../foundation/answers/tryLater";
import { nimbro } from "../../foundation/bridge";
import { showToast } from "../../foundation/toast";
import { hearTrailRead } from "../basics/detailEvents";
import { isGone } from "../basics/details";
import { keepWordsOf } from "../basics/nebulas/goneTrails";
import { threads } from "../basics/nebulas/threads";
import { goTo, isIn } from "../basics/ways/phase";

/** A trail, beside its nebula, or a signal, in the place of its forum's list. */
export interface OpenThread {
  constellationId: string;
  thread: Thread;
  /** The message that a trail grew from, once it is known. */
  parent: Message | null;
}

interface Beside {
  thread: OpenThread | null;
  /** The voice or stage nebula that shows its chat in the place of its people. */
  chatOf: string | null;
  /** Through the whole constellation. Each new object is a new request, and takes the focus back into the field. */
  search: object | null;
  /** Which of the two shows where both are open: the one that I have come to last. */
  front: "search" | "thread";
  /** Beside each nebula with a chat, in every constellation. */
  showsMembers: boolean;
}

export const useBeside = sessionStore<Beside>(() => ({
  thread: null,
  chatOf: null,
  search: null,
  front: "thread",
  showsMembers: true,
}));

const copy = serverCopy(
  {
    getState: () => useBeside.getState().thread,
    setState: (thread: OpenThread | null) => useBeside.setState({ thread }),
  },
  {
    ask: async () => {
      const { constellationId, thread } = useBeside.getState().thread ?? {};
      return constellationId && thread ? threads.get(constellationId, thread.id) : REFUSED;
    },
    take: (old, { thread, parent }) =>
      old?.thread.id === thread.id ? { ...old, thread, parent: old.parent ?? parent } : old,
    onAnswer(answer) {
      const opened = useBeside.getState().thread;
      if (answer.ok || !opened) return;
      if (mayPass(answer)) tryLater("thread", copy.load);
      else if (isGone(answer)) {
        keepWordsOf(opened.constellationId, opened.thread.nebulaId, opened.thread.id);
        closeThread();
        showToast(answer.message);
      }
    },
  },
);

const openThreadId = () => useBeside.getState().thread?.thread.id;

/** The id of the thread that shows, or the search that lies before it. */
export const inFront = ({ thread, search, front }: Beside) =>
  search && front === "search" ? search : thread?.thread.id;

/** All that is known of one before the server tells the rest. */
const sketch = (known: Pick<Thread, "id" | "nebulaId"> & Partial<Thread>): Thread => ({
  parentMessageId: null,
  title: "",
  tagIds: [],
  authorId: null,
  replyCount: 0,
  createdAt: "",
  lastMessageAt: "",
  closed: false,
  pinned: false,
  answerMessageId: null,
  preview: null,
  recentIds: [],
  following: false,
  unread: 0,
  ...known,
});

/** Leads to its nebula, if that is not open. */
export function openThread(
  constellationId: string,
  known: Parameters<typeof sketch>[0],
  parent: Message | null = null,
): void {
  goTo({ constellationId, nebulaId: known.nebulaId });
  useBeside.setState({ front: "thread" });
  copy.hear((old) =>
    old?.thread.id === known.id ? old : { constellationId, thread: sketch(known), parent },
  );
  void copy.load();
}

export const closeThread = () => copy.hear(() => null);

const closeIf = (threadId: string) =>
  copy.hear((old) => (old?.thread.id === threadId ? null : old));

/** For everybody. */
export async function removeThread({ constellationId, thread }: OpenThread): Promise<void> {
  const answer = await copy.write(threads.remove(constellationId, thread.id), showToast);
  if (answer?.ok) closeIf(thread.id);
}

/** They take the place of a trail or the search that stands there. */
export function toggleMembers(): void {
  const { showsMembers, search, thread } = useBeside.getState();
  const areShown = showsMembers && !search && !thread;
  closeThread();
  useBeside.setState({ showsMembers: !areShown, search: null });
}

export const openSearch = () => useBeside.setState({ search: {}, front: "search" });

/** Wherever it lies, be it in a trail, in a signal, or in a chat that is not what its nebula shows at first. */
export function showMessage(
  constellationId: string,
  nebulaId: string,
  message: Pick<Message, "id" | "threadId">,
): void {
  goTo({ constellationId, nebulaId, message });
}

/** An event knows no viewer. I follow a trail that I answer in; of a signal my own choice stays. */
export const hearThread = (thread: Thread, fromMe: boolean) =>
  copy.hear((old) => {
    if (old?.thread.id !== thread.id) return old;
    const following = old.thread.following || (fromMe && thread.parentMessageId !== null);
    return { ...old, thread: { ...thread, following, unread: 0 } };
  });

/** The server knows that I have read it. */
export function noteRead({ constellationId, thread: { id, nebulaId } }: OpenThread): void {
  hearTrailRead(constellationId, nebulaId, id);
  copy.hear((old) =>
    old?.thread.id === id ? { ...old, thread: { ...old.thread, unread: 0 } } : old,
  );
}

/** What I do to the open one: it shows once the server has taken it. A refusal is told. */
export const changeThread = (
  send: (constellationId: string, thread: Thread) => ReturnType<typeof threads.change>,
) => {
  const opened = useBeside.getState().thread;
  if (!opened) return;
  const { constellationId, thread } = opened;
  return copy.change(thread.id, {
    send: (newest) =>
      send(constellationId, newest?.thread.id === thread.id ? newest.thread : thread),
    take: (old, answer) =>
      old?.thread.id === answer.thread.id ? { ...old, thread: answer.thread } : old,
    tell: showToast,
  });
};

function hear(event: AppEvent): void {
  if (!openThreadId()) return;
  if (event.type === "connection" && event.connected) reload(copy.load);
  if (event.type === "thread:deleted") closeIf(event.threadId);
}

/**
 * For as long as the constellation is open. What was open in it ends with it, but for its members. What
 * I go to in another one may be open already.
 */
export function followBeside(): () => void {
  const stop = nimbro.onEvent(hear);
  return () => {
    stop();
    const { thread } = useBeside.getState();
    if (thread && !isIn(thread.constellationId)) closeThread();
    useBeside.setState({ chatOf: null, search: null });
  };
}

/** What was open in another nebula than this has ended. */
export function keepOnlyIn(nebulaId: string | undefined): void {
  const { thread, chatOf } = useBeside.getState();
  if (thread && thread.thread.nebulaId !== nebulaId) closeThread();
  if (chatOf !== nebulaId) useBeside.setState({ chatOf: null });
}
