import { cleanup, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { type ApiResult, REFUSED } from "../../../bridge/records/ApiResult";
import type { Message } from "../../../bridge/records/Message";
import { renderInChat } from "../../../tests/pages/chat";
import { host, nimbro, settle } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { field, press, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aMessage, anAttachment, aUser } from "../../../tests/records";
import { keepUnsavedWork } from "../../foundation/answers/unsavedWork";
import { useChatState } from "../conversation/chat";
import type { ListItem } from "../conversation/list/items";
import { saveEdit } from "./actions";
import { useEdited, waitingEdits } from "./edits";
import { EditBox } from "./row/EditBox";

const MINE = aMessage({ senderId: aUser().id, body: "old" });
const LIKED = [{ emoji: "👍", userIds: ["ana"] }];
const EDITED_AT = "2025-03-04T09:00:00.000Z";

/** What the row of a chat's first message shows. */
const shown = (): Message => JSON.parse(screen.getByRole("article").textContent);

function Row() {
  const message = useChatState(({ messages }) => messages[0]);
  return message ? <Edited item={{ key: message.id, message, pending: null }} /> : null;
}

const Edited = ({ item }: { item: ListItem }) => (
  <article>{JSON.stringify(useEdited(item).message)}</article>
);

/** A chat with one message, whose edits wait for the test to answer them. */
async function open(stored = MINE) {
  const requests: { body: string; answer: (answer: ApiResult<Message>) => Promise<void> }[] = [];
  vi.spyOn(nimbro.conversations, "edit").mockImplementation(
    (_, _id, body) =>
      new Promise((resolve) =>
        requests.push({ body, answer: (answer) => settle(() => resolve(answer)) }),
      ),
  );
  signIn();
  const chat = await renderInChat(<Row />, { messages: [stored] });
  return {
    chat,
    requests,
    edit: (text: string) => settle(() => void saveEdit(chat, shown(), text)),
    hear: (changes: Partial<Message>) =>
      host.sends({ type: "message:updated", message: { ...stored, ...changes } }),
  };
}

test.each([
  ["the same text", MINE, " old ", []],
  ["no text", MINE, " ", []],
  ["no text beside a file", { ...MINE, attachments: [anAttachment()] }, " ", [""]],
  ["a new text", MINE, " new\n", ["new"]],
])("an edit to %s", async (_, message, text, sent) => {
  const { edit, requests } = await open(message);
  await edit(text);
  expect(requests.map(({ body }) => body)).toEqual(sent);
  expect(shown().body).toBe(sent[0] ?? "old");
});

test.each<[string, Partial<Message>]>([
  ["puts the old words back", {}],
  ["keeps a new reaction", { reactions: LIKED }],
  ["leaves a newer edit", { body: "newer", editedAt: EDITED_AT }],
  ["leaves a deletion", { body: "", deleted: true }],
])("a refused edit %s", async (_, meanwhile) => {
  const { chat, edit, requests, hear } = await open();
  await edit("new");
  await hear(meanwhile);
  expect(shown().body).toBe(meanwhile.deleted ? "" : "new");
  await requests[0]?.answer(REFUSED);
  expect(shown()).toEqual({ ...MINE, ...meanwhile });
  expect(chat.store.getState().notice).toBe(REFUSED.message);
});

test.each([
  [true, true, "second"],
  [true, false, "first"],
  [false, true, "second"],
  [false, false, "old"],
])("two quick edits, the first taken: %s, the second: %s", async (first, second, left) => {
  const { edit, requests } = await open();
  await edit("first");
  await edit("second");
  const seen = [shown().body];
  for (const [at, isTaken] of [first, second].entries()) {
    const { body = "", answer } = requests[at] ?? {};
    expect(requests).toHaveLength(at + 1);
    await answer?.(isTaken ? ok({ ...MINE, body, editedAt: EDITED_AT }) : REFUSED);
    seen.push(shown().body);
  }
  expect(seen).toEqual(["second", "second", left]);
});

const OpenEdit = () =>
  useChatState(({ editingId }) => editingId) ? <EditBox message={MINE} /> : null;

async function openEdit() {
  const chat = await renderInChat(<OpenEdit />, { messages: [MINE] });
  await settle(() => chat.setEditing(MINE.id));
  return field("Edit message");
}

const saves = (answer: ApiResult<Message>) => () => {
  host.answers("conversations.edit", answer);
  return press("save");
};

/** Before the server has refused this one. */
async function cancelsNext() {
  const answer = host.holds("conversations.edit");
  await press("save");
  cleanup();
  await openEdit();
  await press("cancel");
  await answer(REFUSED);
}

test.each<[string, string, string, () => unknown]>([
  ["new", "goes to another chat", "new", () => {}],
  [" old ", "goes to another chat", "old", () => {}],
  [" ", "goes to another chat", "old", () => {}],
  ["new", "cancels", "old", () => press("cancel")],
  ["new", "saves", "old", saves(ok(MINE))],
  ["new", "is refused", "new", saves(REFUSED)],
  ["new", "is refused after they have cancelled another", "new", cancelsNext],
  ["new", "waits for the server", "new", () => void [keepUnsavedWork(), signIn()]],
  ["new", "signs out", "old", () => void signIn()],
])(
  "after an edit to “%s”, whose writer %s, the next one begins with “%s”",
  async (text, _, left, act) => {
    signIn();
    await openEdit();
    await type("Edit message", text);
    await act();
    cleanup();
    expect((await openEdit()).value).toBe(left);
  },
);

test("the next user finds no words of a refused edit", async () => {
  const { edit, requests } = await open();
  await edit("a secret");
  signIn(aUser({ id: "theo" }));
  await requests[0]?.answer(REFUSED);
  expect([...waitingEdits()]).toEqual([]);
});

test("what others did before the edit doesn't bring the old words back for a moment", async () => {
  const { edit, requests, hear } = await open();
  await edit("new");
  await hear({ reactions: LIKED });
  const edited = { ...MINE, reactions: LIKED, body: "new", editedAt: EDITED_AT };
  await requests[0]?.answer(ok(edited));
  expect(shown()).toEqual(edited);
});

test("a late answer does not bring a message back into a cleared chat", async () => {
  const { chat, edit, requests } = await open();
  await edit("new");
  chat.store.setState({ messages: [] });
  await requests[0]?.answer(ok({ ...MINE, body: "new" }));
  expect(chat.store.getState().messages).toEqual([]);
});
