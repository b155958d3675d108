import type { Message } from "../../../../bridge/records/Message";
import type { Thread } from "../../../../bridge/records/Thread";
import type { Checkers } from "./checker";
import {
  count,
  fieldsOf,
  idList,
  idOrNull,
  isId,
  isString,
  LONGEST_TIME,
  text,
  textOrNull,
} from "./fields";

function cleanThread(value: unknown): Thread | null {
  const thread = fieldsOf(value);
  const { id, nebulaId, title } = thread;
  if (!isId(id) || !isId(nebulaId) || !isString(title)) return null;
  return {
    id,
    nebulaId,
    parentMessageId: idOrNull(thread.parentMessageId),
    title: text(title, 120),
    tagIds: idList(thread.tagIds, 10),
    authorId: idOrNull(thread.authorId),
    replyCount: count(thread.replyCount),
    createdAt: text(thread.createdAt, LONGEST_TIME),
    lastMessageAt: text(thread.lastMessageAt, LONGEST_TIME),
    closed: thread.closed === true,
    pinned: thread.pinned === true,
    answerMessageId: idOrNull(thread.answerMessageId),
    preview: textOrNull(thread.preview, 200),
    recentIds: idList(thread.recentIds, 3),
    following: false,
    unread: 0,
  };
}

function isThreadMessage(value: unknown): value is Message {
  const { id, conversationId, senderId } = fieldsOf(value);
  return isId(id) && isId(conversationId) && isId(senderId);
}

export const threadCheckers: Checkers = {
  "thread:updated"({ constellationId, thread: sent }) {
    const thread = cleanThread(sent);
    return thread && isId(constellationId)
      ? { type: "thread:updated", constellationId, thread }
      : null;
  },

  "thread:message"({ constellationId, thread: sent, message }) {
    const thread = cleanThread(sent);
    return thread && isId(constellationId) && isThreadMessage(message)
      ? { type: "thread:message", constellationId, thread, message }
      : null;
  },

  "thread:deleted"({ constellationId, nebulaId, threadId, parentMessageId }) {
    if (!isId(constellationId) || !isId(nebulaId) || !isId(threadId)) return null;
    return {
      type: "thread:deleted",
      constellationId,
      nebulaId,
      threadId,
      parentMessageId: idOrNull(parentMessageId),
    };
  },
};
