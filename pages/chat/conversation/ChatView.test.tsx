import { fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { REFUSED } from "../../../bridge/records/ApiResult";
import type { Message } from "../../../bridge/records/Message";
import { chatProps, hostHas, messagesFrom } from "../../../tests/pages/chat";
import { box, write } from "../../../tests/pages/composer";
import { host, settle } from "../../../tests/pages/host";
import { button, field, press, wait } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aConversation, aFriend, aMessage, aUser } from "../../../tests/records";
import { until } from "../../../tests/until";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { Coverable } from "../../foundation/layers/Coverable";
import { useToast } from "../../foundation/toast";
import { clearOutbox } from "../basics/outbox";
import { startOutbox } from "../basics/outboxSession";
import { ChatView } from "./ChatView";
import type { ChatViewProps, NebulaChatAdapter, ThreadMode } from "./ChatViewProps";

const NOON = aMessage().createdAt;
const group = aConversation({ kind: "group", partner: null, name: "Hikers" });
const nebula: NebulaChatAdapter = {
  constellationId: "sky",
  name: "lounge",
  voiceCards: [],
  roleOf: () => null,
  canDelete: () => false,
  onToggleMembers: vi.fn(),
};
const threadMode: ThreadMode = {
  threadId: "trail",
  constellationId: "sky",
  parent: aMessage({ body: "Who is in?" }),
  alsoInName: null,
  placeholder: "Reply",
};

const show = (props: Partial<ChatViewProps> = {}) =>
  settle(() => render(<ChatView {...chatProps(props)} />));
const listText = () => screen.getByRole("region", { name: "Messages" }).textContent;
const choose = (name: string | RegExp) =>
  settle(() => fireEvent.click(screen.getByRole("menuitem", { name })));

beforeEach(() => host.answers("tools.request", REFUSED));
afterEach(clearOutbox);

test.each<[Partial<ChatViewProps>, Message[], RegExp]>([
  [{}, [], /^Say hi to Theo .*This is the start of your messages with @theo\.Wave/],
  [{ conversation: aConversation({ canMessage: false }) }, [], /with @theo\.$/],
  [{ conversation: group }, [], /^Hikers is all set/],
  [{}, [aMessage()], /beginning of your messages with @theo\. Say hello!/],
  [{ conversation: aConversation({ clearedAt: NOON }) }, [], /^A fresh start.*Theo still sees/],
  [{ conversation: { ...group, clearedAt: NOON } }, [aMessage()], /cleared this group on .*hidden/],
  [{ conversation: group, nebula }, [], /^Welcome to loungeThis is the start of this nebula\.$/],
  [
    { conversation: group, nebula, threadMode },
    [],
    /^Theo Lindqvist · .*Who is in\?No replies yet$/,
  ],
  [{ conversation: group, nebula, threadMode }, [aMessage()], /Who is in\?1 reply/],
  [{ conversation: group, nebula, threadMode: { ...threadMode, parent: null } }, [], /^$/],
])("a conversation begins in its own way (%#)", async (props, messages, text) => {
  hostHas(messages);
  await show(props);
  expect(listText()).toMatch(text);
});

test("a chat that failed to load is not shown as empty, and comes at a turn of the wheel", async () => {
  host.answers("conversations.messages", REFUSED);
  await show();
  expect(listText()).toBe("");
  hostHas([aMessage({ body: "Here after all" })]);
  await settle(() => fireEvent.wheel(screen.getByRole("region", { name: "Messages" })));
  expect(listText()).toContain("Here after all");
});

test("a chat that opens under a dialog leaves it the focus", async () => {
  hostHas([]);
  render(<Dialog aria-label="Games" onClose={() => {}} />);
  await show();
  expect(document.activeElement).toBe(screen.getByRole("dialog"));
});

test.each([
  [null, /Sent$/],
  ["2025-03-03T11:59:59.999Z", /Sent$/],
  [NOON, /Seen/],
])("my last message, the partner having read until %s", async (partnerReadAt, text) => {
  hostHas([aMessage({ senderId: aUser().id })]);
  await show({ conversation: aConversation({ partnerReadAt }) });
  expect(listText()).toMatch(text);
});

test("the header mutes through its menus, and unmutes with one press", async () => {
  hostHas([]);
  const props = chatProps({ conversation: group, onMute: vi.fn() });
  const { rerender } = render(<ChatView {...props} />);
  await press("More");
  await choose("Mute group…");
  await choose("Until I turn it back on");
  const conversation = { ...group, mutedUntil: "2100-01-01T00:00:00.000Z" };
  await settle(() => rerender(<ChatView {...props} conversation={conversation} />));
  expect(button("Unmute this group").title).toBe("Muted until you unmute it · Unmute");
  await press("Unmute this group");
  expect(vi.mocked(props.onMute)?.mock.calls).toEqual([["forever"], [null]]);
  expect(screen.queryByRole("menu")).toBeNull();
});

test("clearing asks first, starts the chat over once, and can be undone", async () => {
  hostHas([aMessage()]);
  await show();
  await press("More");
  await choose(/^Clear chat/);
  const loads = host.calls("conversations.messages").length;
  const answer = host.holds("tools.request");
  await press("Clear chat");
  hostHas([]);
  host.answers("tools.request", REFUSED);
  await host.sends({ type: "conversation:cleared", conversationId: group.id, clearedAt: NOON });
  await answer({ ok: true, data: { clearedAt: NOON, previous: null } });
  expect(listText()).toMatch(/^A fresh start/);
  expect(host.calls("conversations.messages")).toHaveLength(loads + 1);

  const undone = host.holds("tools.request");
  await press("Undo");
  expect(host.calls("tools.request").at(-1)?.[2]).toEqual({ clearedAt: NOON, previous: null });
  hostHas([aMessage({ body: "Back again" })]);
  host.answers("tools.request", REFUSED);
  await undone({ ok: true, data: { clearedAt: null } });
  expect(listText()).toMatch(/Say hello!.*Back again/);
});

test.each([
  ["on the main screen", 0, REFUSED.message, "Happy birthday"],
  ["in a pause", 1, null, "Happy birthday"],
  ["gone", 3, null, ""],
])(
  "a text that is refused after its chat was left waits there for its own user alone, now %s",
  async (_, steps, told, kept) => {
    const leaving = [signIn().end, startOutbox(aUser().id), () => signIn(aFriend())];
    hostHas([]);
    const { unmount } = render(<ChatView {...chatProps()} />);
    await settle();
    await write("Happy birthday");
    const answer = host.holds("tools.request");
    await press("Send later");
    await choose(/In 1 hour/);
    await settle(unmount);
    for (const step of leaving.slice(0, steps)) step();
    await answer(REFUSED);
    await show();
    expect([useToast.getState().toast, box().value]).toEqual([told, kept]);
  },
);

test("the search shortcut works anywhere, but not with Shift", async () => {
  hostHas([]);
  const onSearch = vi.fn();
  await show({ onSearch });
  fireEvent.keyDown(document.body, { key: "F", ctrlKey: true, shiftKey: true });
  fireEvent.keyDown(document.body, { key: "f", ctrlKey: true });
  expect(onSearch).toHaveBeenCalledOnce();
});

test("a covered chat takes neither focus nor keys, and keeps what was begun in it", async () => {
  hostHas([aMessage({ senderId: aUser().id, body: "Helo" })]);
  const onSearch = vi.fn();
  const props = chatProps({ onSearch });
  const screenWith = (covered: boolean) => (
    <Coverable covered={covered}>
      <ChatView {...props} />
    </Coverable>
  );
  const { rerender } = render(screenWith(true));
  const cover = (covered: boolean) => settle(() => rerender(screenWith(covered)));
  await settle();
  expect(document.activeElement).toBe(document.body);
  await cover(false);
  await until(() => expect(document.activeElement).toBe(box()));

  await settle(() => fireEvent.keyDown(box(), { key: "ArrowUp" }));
  await cover(true);
  fireEvent.keyDown(document.body, { key: "f", ctrlKey: true });
  fireEvent.keyDown(document.body, { key: "Escape" });
  expect(onSearch).not.toHaveBeenCalled();
  field("Edit message").blur();
  await cover(false);
  expect(document.activeElement).toBe(field("Edit message"));
  expect(field("Edit message").value).toBe("Helo");
});

test("a row stays the same element while rows are drawn above it and below", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  hostHas(messagesFrom(1, 40));
  await show();
  const rows = () => [...document.querySelectorAll("article")];
  const first = rows();
  for (const message of messagesFrom(41, 43)) await host.sends({ type: "message:new", message });
  for (let slice = 0; slice < 3; slice++) await wait(100);
  expect([first.length, rows().length]).toEqual([16, 43]);
  expect(first.filter((row) => !row.isConnected)).toEqual([]);
});

test("rows follow a member's new name", async () => {
  hostHas([aMessage()]);
  const props = chatProps({ conversation: group });
  const { rerender } = render(<ChatView {...props} />);
  await screen.findByRole("article");
  const members = group.members.map((member) => ({ ...member, displayName: "Teddy" }));
  await settle(() => rerender(<ChatView {...props} conversation={{ ...group, members }} />));
  expect(screen.getByRole("article").textContent).toContain("Teddy");
});

test("an open edit outlives its row, and typing in it lights no day", async () => {
  const mine = aMessage({ id: "mine", senderId: aUser().id, body: "Helo" });
  hostHas([mine]);
  await show();
  const composer = screen.getByRole("textbox");
  const editBox = () => screen.queryByLabelText<HTMLTextAreaElement>("Edit message");
  const list = screen.getByRole("region", { name: "Messages" });
  await settle(() => fireEvent.keyDown(composer, { key: "ArrowUp" }));
  fireEvent.keyDown(editBox() as Element, { key: "o" });
  fireEvent.change(editBox() as Element, { target: { value: "Hello" } });
  fireEvent.scroll(list);
  expect(document.querySelector("[data-lit]")).toBeNull();

  // So much at once that only the newest rows are drawn; the others follow slice by slice.
  hostHas([mine, ...messagesFrom(1, 40)]);
  const box = editBox();
  composer.focus();
  await host.sends({ type: "connection", connected: true });
  await until(() => expect([box?.isConnected, editBox()?.value]).toEqual([false, "Hello"]));
  expect(document.activeElement).toBe(composer);

  await press("cancel");
  await settle(() => fireEvent.keyDown(composer, { key: "ArrowUp" }));
  expect(editBox()?.value).toBe("Helo");
});

test.each([
  ["in the editor", "Edit message", "Message Theo Lindqvist"],
  ["elsewhere", "More", "More"],
])("when the edited message is deleted elsewhere, a focus %s", async (_, from, to) => {
  const mine = aMessage({ senderId: aUser().id });
  hostHas([mine]);
  await show();
  await settle(() => fireEvent.keyDown(box(), { key: "ArrowUp" }));
  screen.getByLabelText(from).focus();
  await host.sends({ type: "message:updated", message: { ...mine, body: "", deleted: true } });
  expect([screen.queryByLabelText("Edit message"), document.activeElement]).toEqual([
    null,
    screen.getByLabelText(to),
  ]);
});
