// What I do with chats. Most of it shows at once, and is undone when the server refuses.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { Conversation, MuteDuration } from "../../../../bridge/records/Conversation";
import { cleanConversation } from "../../../chat/basics/cleanMessage";
import { useConversations } from "../../../chat/basics/conversations";
import { muteUntil } from "../../../chat/basics/mute";
import { clearDesktopNotification } from "../../../desktop/basics/notify";
import { nimbro } from "../../../foundation/bridge";
import { useDialogs } from "../dialogs";
import { closeIfOpen, openFromList } from "../place";
import { showRefusal } from "../refusals";
import { answerOf, session } from "../session";
import { changeChats, chatById, patchChat } from "./changes";
import { pinTimesFor, withChat, withoutChat, withPatches } from "./list";
import { loadSteps, refreshConversations } from "./load";
import { unseen } from "./unseen";

/** Opens my direct chat with somebody; the server makes one where there is none. */
export async function openChatWith(userId: string): Promise<void> {
  const result = await answerOf(nimbro.conversations.openDm(userId), showRefusal);
  const chat = result?.ok && cleanConversation(result.data);
  if (!chat) return;
  changeChats((list) => withChat(list, chat));
  openFromList(chat.id);
}

/** For a view that has told the server that the chat is read. */
export function markedRead(conversationId: string): void {
  unseen().delete(conversationId);
  clearDesktopNotification(conversationId);
  patchChat(conversationId, { unreadCount: 0, mentionCount: 0 });
}

/** A list that was loaded beside my change may lack it, and the server won't say so by itself. */
async function sendChange<Data>(call: Promise<ApiResult<Data>>) {
  const stepsBefore = loadSteps();
  const result = await answerOf(call, showRefusal);
  if (result?.ok && loadSteps() !== stepsBefore) void refreshConversations();
  return result;
}

/** An undo puts back only the fields that were changed: whatever else came meanwhile stays. */
async function tryChange<Data>(
  chat: Conversation,
  fields: Partial<Conversation>,
  call: Promise<ApiResult<Data>>,
) {
  const old = { closedAt: null, mentionCount: 0, ...(chatById(chat.id) ?? chat) };
  const undo = Object.fromEntries(Object.entries(old).filter(([name]) => name in fields));
  patchChat(chat.id, fields);
  const result = await sendChange(call);
  if (result && !result.ok) patchChat(chat.id, undo);
  return result;
}

export async function togglePin(chat: Conversation): Promise<void> {
  const pinned = !chat.pinnedAt;
  const pinnedAt = pinned ? new Date().toISOString() : null;
  await tryChange(chat, { pinnedAt }, nimbro.conversations.pin(chat.id, pinned));
}

/** Null ends the mute. */
export async function muteChat(chat: Conversation, duration: MuteDuration | null): Promise<void> {
  const guess = { mutedUntil: duration && muteUntil(duration) };
  const result = await tryChange(chat, guess, nimbro.conversations.mute(chat.id, duration));
  if (!result?.ok) return;
  patchChat(chat.id, { mutedUntil: result.data?.mutedUntil ?? null });
  if (duration) clearDesktopNotification(chat.id);
}

/** Takes the chat out of the list until a newer message comes. A pinned one stays. */
export async function closeChat(chat: Conversation): Promise<void> {
  if (chat.pinnedAt) return;
  closeIfOpen(chat.id);
  clearDesktopNotification(chat.id);
  const closed = { closedAt: new Date().toISOString(), unreadCount: 0, mentionCount: 0 };
  await tryChange(chat, closed, nimbro.conversations.close(chat.id, true));
}

/** `ids` are the pinned chats in their new order. */
export async function reorderPins(ids: string[]): Promise<void> {
  const pins = pinTimesFor(useConversations.getState(), ids);
  if (pins.length === 0) return;

  function show(time: "before" | "after") {
    const stillPinned = pins.filter(({ id }) => chatById(id)?.pinnedAt);
    const patches = stillPinned.map((pin) => [pin.id, { pinnedAt: pin[time] }] as const);
    changeChats((list) => withPatches(list, patches));
  }

  show("after");
  const result = await sendChange(nimbro.conversations.orderPins(ids));
  if (result && !result.ok) show("before");
}

/** Leaves the group that the confirmation is about, and closes that either way. */
export async function leaveGroup(): Promise<void> {
  const { leaving } = useDialogs.getState();
  const me = session()?.user;
  if (!leaving || !me) return;
  useDialogs.setState({ leaveBusy: true });
  const result = await answerOf(nimbro.conversations.removeMember(leaving.id, me.id), showRefusal);
  if (!result) return;
  useDialogs.setState({ leaving: null, leaveBusy: false });
  if (!result.ok) return;
  closeIfOpen(leaving.id);
  changeChats((list) => withoutChat(list, leaving.id));
}
