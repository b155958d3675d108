import { ask, tell } from "../operation";
import type { Attachment, VoiceInfo } from "../records/Attachment";
import type { Conversation, MuteDuration, MuteState } from "../records/Conversation";
import type { ForwardOutcome, ForwardTarget } from "../records/Forwarding";
import type { Message, MessagePage, MessageSearchPage, SendOptions } from "../records/Message";

/** Direct and group chats and their messages. */
export const conversations = {
  list: ask<[], Conversation[]>(),
  /** Creates the chat when there is none yet. */
  openDm: ask<[userId: string], Conversation>(),

  createGroup: ask<[userIds: string[], name: string | null], Conversation>(),
  renameGroup: ask<[conversationId: string, name: string | null], Conversation>(),
  addMembers: ask<[conversationId: string, userIds: string[]], Conversation>(),
  /** With one's own id, leaves the group. */
  removeMember: ask<[conversationId: string, userId: string], null>(),
  setGroupPhoto: ask<[conversationId: string, data: ArrayBuffer, type: string], null>(),
  removeGroupPhoto: ask<[conversationId: string], null>(),

  /** The newest page, or the one before a message. */
  messages: ask<
    [conversationId: string, beforeMessageId?: string | null, threadId?: string | null],
    MessagePage
  >(),
  /** In all chats, or in one. */
  search: ask<
    [query: string, conversationId?: string, beforeMessageId?: string],
    MessageSearchPage
  >(),

  send: ask<
    [
      conversationId: string,
      body: string,
      replyToId?: string | null,
      attachmentIds?: string[] | null,
      options?: SendOptions,
    ],
    Message
  >(),
  edit: ask<[conversationId: string, messageId: string, body: string], Message>(),
  /** Answers the message as it looks once deleted. */
  remove: ask<[conversationId: string, messageId: string], Message>(),
  /** A custom emoji is added as ":name:#id"; one that the message has goes by ":name:" too. */
  react: ask<[conversationId: string, messageId: string, emoji: string, on: boolean], Message>(),
  forward: ask<[messageId: string, to: string[], note: string], ForwardOutcome>(),
  forwardTargets: ask<[], ForwardTarget[]>(),

  /** The attachment waits on the server until `send` names it or `removeUpload` drops it. */
  upload: ask<
    [conversationId: string, data: ArrayBuffer, name: string, voice?: VoiceInfo],
    Attachment
  >(),
  removeUpload: ask<[conversationId: string, attachmentId: string], null>(),

  markRead: ask<[conversationId: string], null>(),
  typing: tell<[conversationId: string]>(),

  pin: ask<[conversationId: string, pinned: boolean], null>(),
  /** Null ends the mute. */
  mute: ask<[conversationId: string, duration: MuteDuration | null], MuteState>(),
  close: ask<[conversationId: string, closed: boolean], null>(),
  orderGroups: ask<[ids: string[]], null>(),
  orderPins: ask<[ids: string[]], null>(),
};
