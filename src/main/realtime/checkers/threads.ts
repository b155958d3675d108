/*
 * Defines what the pages get of three thread events. Updates and messages share one thread shape,
 * in which the fields that depend on a viewer are fixed, while a deletion carries ids alone.
 */
import { type Thread, thread } from "../../../../bridge/records/constellations/Thread";
import type { ThreadEvent } from "../../../../bridge/records/events/threads";
import { type Message, message } from "../../../../bridge/records/Message";
import { id, orNull, shape } from "../../../../bridge/shape";
import type { Checkers } from "./checker";

/** An event knows no viewer. */
const anybodysThread = shape<Thread>({ ...thread.fields, following: () => false, unread: () => 0 });

const aboutThread = shape({ constellationId: id, thread: anybodysThread });

/**
 * A message in an event must have a sender: the strict id replaces the record's own rule, so an
 * empty senderId drops the whole event.
 */
export const threadCheckers: Checkers<ThreadEvent> = {
  "thread:updated": aboutThread,
  "thread:message": shape({
    ...aboutThread.fields,
    message: shape<Message>({ ...message.fields, senderId: id }),
  }),
  "thread:deleted": shape({
    constellationId: id,
    nebulaId: id,
    threadId: id,
    parentMessageId: orNull(id),
  }),
};
