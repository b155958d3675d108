import { ask, tell } from "../operation";
import { type Attachment, attachment, type VoiceInfo } from "../records/Attachment";
import {
  type Conversation,
  conversation,
  type MuteDuration,
  type MuteState,
  muteState,
} from "../records/Conversation";
import {
  type ForwardOutcome,
  type ForwardTarget,
  forwardOutcome,
  forwardTarget,
} from "../records/Forwarding";
import {
  type Message,
  type MessagePage,
  type MessageSearchPage,
  message,
  messagePage,
  messageSearchPage,
  type SendOptions,
} from "../records/Message";
import { evenEmpty, ifList, listOf, nothing } from "../shape";

/** Direct and group chats and their messages. */
export const conversations = {
  list: ask<[], Conversation[]>(ifList(listOf(conversation))),
  /** Creates the chat when there is none yet. */
  openDm: ask<[userId: string], Conversation>(conversation),

  createGroup: ask<[userIds: string[], name: string | null], Conversation>(conversation),
  renameGroup: ask<[conversationId: string, name: string | null], Conversation>(conversation),
  addMembers: ask<[conversationId: string, userIds: string[]], Conversation>(conversation),
  /** With one's own id, leaves the group. */
  removeMember: ask<[conversationId: string, userId: string], null>(nothing),
  setGroupPhoto: ask<[conversationId: string, data: ArrayBuffer, type: string], null>(nothing),
  removeGroupPhoto: ask<[conversationId: string], null>(nothing),

  /** The newest page, or the one before a message. */
  messages: ask<
    [conversationId: string, beforeMessageId?: string | null, threadId?: string | null],
    MessagePage
  >(messagePage),
  /** In all chats, or in one. */
  search: ask<
    [query: string, conversationId?: string, beforeMessageId?: string],
    MessageSearchPage
  >(messageSearchPage),

  send: ask<
    [
      conversationId: string,
      body: string,
      replyToId?: string | null,
      attachmentIds?: string[] | null,
      options?: SendOptions,
    ],
    Message
  >(message),
  edit: ask<[conversationId: string, messageId: string, body: string], Message>(message),
  /** Answers the message as it looks once deleted. */
  remove: ask<[conversationId: string, messageId: string], Message>(message),
  /** A custom emoji is added as ":name:#id"; one that the message has goes by ":name:" too. */
  react: ask<[conversationId: string, messageId: string, emoji: string, on: boolean], Message>(
    message,
  ),
  forward: ask<[messageId: string, to: string[], note: string], ForwardOutcome>(forwardOutcome),
  forwardTargets: ask<[], ForwardTarget[]>(ifList(listOf(forwardTarget))),

  /** The attachment waits on the server until `send` names it or `removeUpload` drops it. */
  upload: ask<
    [conversationId: string, data: ArrayBuffer, name: string, voice?: VoiceInfo],
    Attachment
  >(attachment),
  removeUpload: ask<[conversationId: string, attachmentId: string], null>(nothing),

  markRead: ask<[conversationId: string], null>(nothing),
  typing: tell<[conversationId: string]>(),

  pin: ask<[conversationId: string, pinned: boolean], null>(nothing),
  /** Null ends the mute. */
  mute: ask<[conversationId: string, duration: MuteDuration | null], MuteState>(
    evenEmpty(muteState),
  ),
  close: ask<[conversationId: string, closed: boolean], null>(nothing),
  orderGroups: ask<[ids: string[]], null>(nothing),
  orderPins: ask<[ids: string[]], null>(nothing),
};
