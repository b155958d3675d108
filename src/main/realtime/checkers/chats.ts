import type { ChatEvent } from "../../../../bridge/records/events/chats";
import { FIREFLY_EMOJI, type Message, message } from "../../../../bridge/records/Message";
import { user } from "../../../../bridge/records/User";
import {
  oneOf,
  optional,
  optionalListOf,
  orNull,
  type Reader,
  shape,
  textUpTo,
  wholeText,
} from "../../../../bridge/shape";
import { upgradeEvents } from "../../server/upgradeEvents";
import { type Checkers, noFields } from "./checker";

const upgradedMessage: Reader<Message> = (value) => message(upgradeEvents(value));

const aboutChat = shape({ conversationId: wholeText });

export const chatCheckers: Checkers<ChatEvent> = {
  "conversations:changed": noFields,
  "pins:changed": aboutChat,
  "scheduled:changed": aboutChat,
  "chat:fireflies": shape({
    ...aboutChat.fields,
    id: textUpTo(64),
    userId: wholeText,
    emoji: oneOf(...FIREFLY_EMOJI),
  }),

  "message:new": shape({
    message: upgradedMessage,
    people: optionalListOf(user),
    nebula: optional(oneOf(true)),
  }),
  "message:updated": shape({ message: upgradedMessage }),

  typing: shape({ ...aboutChat.fields, userId: wholeText }),
  "conversation:read": shape({ ...aboutChat.fields, userId: wholeText, readAt: wholeText }),
  "conversation:unread": shape({ ...aboutChat.fields, lastReadAt: wholeText }),
  "conversation:cleared": shape({ ...aboutChat.fields, clearedAt: orNull(wholeText) }),
};
