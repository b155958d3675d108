/*
 * Serves a person's chat list and their groups: opening, reading, pinning, closing, muting and
 * ordering chats, and changing a group's name, photo and members. Handlers find the chat or people
 * from the path and body, let the world make the change, and often answer with a summary of the
 * chat. Changes to the list are then pushed to the person's other sessions, either through
 * `arranging` or through `tellElsewhere`, which also serves chats that belong to a nebula.
 */
import { MUTE_DURATIONS } from "../../../bridge/records/Conversation";
import { id, listOf, nullable, oneOf, optional, text } from "../http/fields";
import type { Route } from "../http/route";
import { api, type Call, form, upload } from "../http/signedIn";
import { type Chat, chatFor, seatOf } from "../world/chats/chat";
import {
  addMembers,
  createGroup,
  removeMember,
  renameGroup,
  setGroupPhoto,
} from "../world/chats/groups";
import {
  closeChat,
  conversationOf,
  directChat,
  muteChat,
  orderGroups,
  orderPins,
  pinChat,
  recentChatsOf,
} from "../world/chats/list";
import { markRead } from "../world/chats/reading";
import { personById } from "../world/people";
import { invalid } from "../world/refusal";
import { type News, pushElsewhere } from "../world/sessions";
import { chatIn, onChat, peopleWith, personIn } from "./lookUp";

type Asker = Pick<Call, "world" | "me" | "session">;

/**
 * Null is accepted as well, for a group that goes without a name.
 */
const name = nullable(text(200));
const ids = listOf(id);

/**
 * Takes the asker along because `conversationOf` describes a chat as one person has it.
 */
const summary = ({ me }: Asker, chat: Chat) => ({ conversation: conversationOf(chat, me) });

const chatsWith = ({ world, me }: Asker, chatIds: string[]) =>
  chatIds.map((chatId) => chatFor(world, me, chatId));

/** The app that asks has changed its own list already; the person's others load theirs again. */
function arranging<Asked extends Asker>(change: (call: Asked) => unknown) {
  // The push follows the change, so sessions that load again find it done, and a change that
  // throws pushes nothing. The result isn't awaited, so `change` has to finish its work before it
  // returns. Being generic keeps the type of the body for the two order routes.
  return (call: Asked) => {
    const answer = change(call);
    pushElsewhere(call.world, call.session, "conversations:changed");
    return answer;
  };
}

/**
 * A list of argument lists: an entry is spread into `pushElsewhere` after the world and the
 * session.
 */
const CHATS_CHANGED: News[] = [["conversations:changed"]];

/** The same for a chat that may be a nebula's, which lies in other lists. */
function tellElsewhere({ world, session }: Asker, { nebula }: Chat): void {
  // A nebula's own news takes the place of the usual one and isn't added to it.
  for (const news of nebula?.ownNews ?? CHATS_CHANGED) pushElsewhere(world, session, ...news);
}

const list = [
  api("GET /conversations", ({ world, me }) => ({
    conversations: recentChatsOf(world, me).map((chat) => conversationOf(chat, me)),
  })),
  form("POST /conversations/dm", { userId: id }, (call) =>
    summary(call, directChat(call.world, call.me, personById(call.world, call.body.userId))),
  ),
  api("POST /conversations/:chatId/read", (call) => {
    // `markRead` does its work while `read` is being built, and its result is the time that the
    // other sessions get. A nebula's chat needs its own news besides, for the lists it lies in.
    const chat = chatIn(call);
    const read = { conversationId: chat.id, lastReadAt: markRead(...onChat(call)) };
    pushElsewhere(call.world, call.session, "conversation:unread", read);
    if (chat.nebula) tellElsewhere(call, chat);
  }),
  api(
    "PUT /conversations/:chatId/pin",
    arranging((call) => pinChat(...onChat(call), true)),
  ),
  api(
    "DELETE /conversations/:chatId/pin",
    arranging((call) => pinChat(...onChat(call), false)),
  ),
  api(
    "PUT /conversations/:chatId/close",
    arranging((call) => closeChat(...onChat(call), true)),
  ),
  api(
    "DELETE /conversations/:chatId/close",
    arranging((call) => closeChat(...onChat(call), false)),
  ),
  form(
    "PUT /conversations/:chatId/mute",
    { duration: oneOf(...MUTE_DURATIONS, "until"), until: optional(text(40)) },
    (call) => {
      // Fixed durations go through `muteChat`, while "until" writes the given time to the seat. A
      // time that can't be parsed gives NaN, and NaN > Date.now() is false, so it is refused like
      // a time that has passed.
      const { duration, until = "" } = call.body;
      // This has to be the seat itself and not a copy: it is written to below, and read for the
      // answer after `muteChat` has run.
      const mine = seatOf(chatIn(call), call.me);
      if (duration !== "until") muteChat(...onChat(call), duration);
      else if (Date.parse(until) > Date.now()) mine.mutedUntil = until;
      else throw invalid("Pick a time in the future.");
      tellElsewhere(call, chatIn(call));
      return { mutedUntil: mine.mutedUntil };
    },
  ),
  api("DELETE /conversations/:chatId/mute", (call) => {
    // Null in place of a duration takes the mute away.
    muteChat(...onChat(call), null);
    tellElsewhere(call, chatIn(call));
  }),
  form(
    "PUT /conversations/pins/order",
    { ids },
    arranging((call) => orderPins(call.me, chatsWith(call, call.body.ids))),
  ),
  form(
    "PUT /conversations/groups/order",
    { ids },
    arranging((call) => orderGroups(call.me, chatsWith(call, call.body.ids))),
  ),
];

/**
 * These handlers push nothing themselves; those that change a group's name, photo or members by
 * adding answer with the new summary.
 */
const groups = [
  form("POST /conversations/group", { userIds: ids, name }, (call) => {
    // The ids are turned into people before `createGroup` runs, so a failed lookup leaves no group
    // behind.
    const { world, me, body } = call;
    return summary(call, createGroup(world, me, peopleWith(call, body.userIds), body.name));
  }),
  form("PATCH /conversations/:chatId", { name }, (call) =>
    summary(call, renameGroup(...onChat(call), call.body.name)),
  ),
  form("POST /conversations/:chatId/members", { userIds: ids }, (call) =>
    summary(call, addMembers(...onChat(call), peopleWith(call, call.body.userIds))),
  ),
  api("DELETE /conversations/:chatId/members/:userId", (call) =>
    removeMember(...onChat(call), personIn(call)),
  ),
  upload("PUT /conversations/:chatId/photo", (call) =>
    summary(call, setGroupPhoto(...onChat(call), call.body)),
  ),
  api("DELETE /conversations/:chatId/photo", (call) =>
    summary(call, setGroupPhoto(...onChat(call), null)),
  ),
];

/** The chat list and groups. What is said in them is in `messages.ts`. */
export const conversations: Route[] = [...list, ...groups];
