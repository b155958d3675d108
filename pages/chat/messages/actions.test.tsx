import { expect, test } from "vitest";
import { REFUSED } from "../../../bridge/records/ApiResult";
import type { Message } from "../../../bridge/records/Message";
import { renderInChat } from "../../../tests/pages/chat";
import { host, settle } from "../../../tests/pages/host";
import { aMessage, anAttachment, aUser } from "../../../tests/records";
import { saveEdit } from "./actions";

const MINE = aMessage({ senderId: aUser().id, body: "old" });
const LIKED = [{ emoji: "👍", userIds: ["ana"] }];

async function open(message = MINE) {
  const chat = await renderInChat(null, { messages: [message] });
  const shown = () => chat.store.getState().messages[0] as Message;
  return { chat, shown, edit: (text: string) => settle(() => saveEdit(chat, shown(), text)) };
}

test.each([
  ["the same text", MINE, " old ", []],
  ["no text", MINE, " ", []],
  ["no text beside a file", { ...MINE, attachments: [anAttachment()] }, " ", [""]],
  ["a new text", MINE, " new\n", ["new"]],
])("an edit to %s", async (_, message, text, sent) => {
  const { edit, shown } = await open(message);
  host.holds("conversations.edit");
  await edit(text);
  expect(host.calls("conversations.edit").map(([, , body]) => body)).toEqual(sent);
  expect(shown().body).toBe(sent[0] ?? "old");
});

test.each<[string, Partial<Message>, Partial<Message>]>([
  ["puts the old words back", {}, { body: "old", editedAt: null }],
  ["keeps a new reaction", { reactions: LIKED }, { body: "old", editedAt: null, reactions: LIKED }],
  ["leaves a newer edit", { body: "newer" }, { body: "newer" }],
  ["leaves a deletion", { body: "", deleted: true }, { body: "", deleted: true }],
])("a failed edit %s", async (_, meanwhile, left) => {
  const { chat, edit, shown } = await open();
  const answer = host.holds("conversations.edit");
  await edit("new");
  chat.upsert({ ...shown(), ...meanwhile });
  await answer(REFUSED);
  expect(shown()).toMatchObject(left);
  expect(chat.store.getState().notice).toBe(REFUSED.message);
});

test("two failed edits in a row leave what the server has", async () => {
  const { edit, shown } = await open();
  const answerBoth = host.holds("conversations.edit");
  await edit("first");
  await edit("second");
  await answerBoth(REFUSED);
  expect(shown()).toMatchObject({ body: "old", editedAt: null });
});

test("a late answer does not bring a message back into a cleared chat", async () => {
  const { chat, edit } = await open();
  const answer = host.holds("conversations.edit");
  await edit("new");
  chat.store.setState({ messages: [] });
  await answer({ ok: true, data: { ...MINE, body: "new" } });
  expect(chat.store.getState().messages).toEqual([]);
});
