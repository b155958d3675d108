// Trails and signals: conversations of their own inside a nebula. The server keeps both as threads.
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { type Thread, thread } from "../../../../bridge/records/constellations/Thread";
import { type Message, message } from "../../../../bridge/records/Message";
import { flag, listOf, nothing, or, orNull, shape } from "../../../../bridge/shape";
import { ask, nebulaPath, queryOf } from "../request";

/** Of a forum. */
interface ListOptions {
  q?: string;
  /** The id of a tag. */
  tag?: string | null;
  sort?: "activity" | "newest";
  /** How many are known already. */
  offset?: number;
}

const page = shape<{ threads: Thread[]; hasMore: boolean }>({
  threads: listOf(thread),
  hasMore: or(flag, false),
});
const one = shape<{ thread: Thread }>({ thread });
const withParent = shape<{ thread: Thread; parent: Message | null }>({
  thread,
  parent: orNull(message),
});

const pathOf = (id: string, threadId: string) => `/${id}/threads/${threadId}`;

export const threads = {
  list: (id: string, nebulaId: string, { q, tag, sort, offset }: ListOptions = {}) =>
    ask(
      page,
      "GET",
      `${nebulaPath(id, nebulaId)}/threads${queryOf({ q, tag, sort, offset: offset ? `${offset}` : null })}`,
    ),
  /** A trail grows from a message; a signal has a title. */
  start: (
    id: string,
    nebulaId: string,
    values: { parentMessageId: string } | { title: string; tagIds: readonly string[] },
  ) => ask(one, "POST", `${nebulaPath(id, nebulaId)}/threads`, values),
  get: (id: string, threadId: string) => ask(withParent, "GET", pathOf(id, threadId)),
  change: (
    id: string,
    threadId: string,
    changes: Partial<Pick<Thread, "title" | "closed" | "pinned" | "tagIds" | "answerMessageId">>,
  ) => ask(one, "PATCH", pathOf(id, threadId), changes),
  remove: (id: string, threadId: string) => ask(nothing, "DELETE", pathOf(id, threadId)),
  follow: (id: string, threadId: string, following: boolean) =>
    ask(one, "PUT", `${pathOf(id, threadId)}/follow`, { following }),
};

/** Whether an event changes what is listed there. */
export const threadNewsIn =
  (nebulaId: string) =>
  (event: AppEvent): boolean => {
    if (event.type === "thread:deleted") return event.nebulaId === nebulaId;
    const isNews = event.type === "thread:message" || event.type === "thread:updated";
    return isNews && event.thread.nebulaId === nebulaId;
  };
