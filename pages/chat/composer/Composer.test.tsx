import { cleanup, fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { box, hit, inNebula, renderComposer, sent, write } from "../../../tests/pages/composer";
import { host, settle } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { button, press, said } from "../../../tests/pages/person";
import { aConversation, aFriend, aMessage, aUser } from "../../../tests/records";
import { keepUnsent, takeDraft } from "../basics/unsentTexts";

const PLAIN = { replyToId: null, files: [] };

test("Enter sends the trimmed draft; reply and lantern serve that one message", async () => {
  const chat = await renderComposer();
  await settle(() => chat.setReplyTarget(aMessage({ id: "quoted" })));
  await press("Add photos, files, a poll or a game");
  await settle(() => fireEvent.click(screen.getByRole("menuitem", { name: /Lantern message/ })));
  await write("  hello \n");
  await hit("Enter", { shiftKey: true });
  await hit("Enter", { isComposing: true });
  await hit("Enter", { repeat: true });
  expect(sent()).toEqual([]);

  await hit("Enter");
  await hit("Enter");
  await write("again");
  await press("Send message");
  expect(sent()).toEqual([
    { body: "hello", replyToId: "quoted", files: [], lantern: true },
    { body: "again", ...PLAIN },
  ]);
  expect([box().value, button("Send message").disabled]).toEqual(["", true]);
  expect(host.calls("conversations.typing")).toHaveLength(1);
});

test("4,000 characters go; one more stays in the box", async () => {
  await renderComposer();
  await write("a".repeat(4000));
  await hit("Enter");
  await write("b".repeat(4001));
  await hit("Enter");
  expect([sent().length, box().value.length]).toEqual([1, 4001]);
  expect(said("alert")).toBe(`Messages can be up to ${(4000).toLocaleString()} characters.`);
});

test.each([
  ["b", { ctrlKey: true }, "say **hi**"],
  ["i", { metaKey: true }, "say *hi*"],
  ["X", { ctrlKey: true, shiftKey: true }, "say ~~hi~~"],
  ["x", { ctrlKey: true }, "say hi"],
  ["b", { ctrlKey: true, altKey: true }, "say hi"],
])("%s with %o gives %s, and keeps the word selected", async (key, held, text) => {
  await renderComposer();
  await write("say hi");
  box().setSelectionRange(4, 6);
  await hit(key, held);
  const { value, selectionStart, selectionEnd } = box();
  expect([value, value.slice(selectionStart, selectionEnd)]).toEqual([text, "hi"]);
});

test("Up in an empty box edits my last message that can be edited", async () => {
  const senderId = aUser().id;
  const messages = [
    aMessage({ id: "mine", senderId }),
    aMessage({ id: "deleted", senderId, deleted: true }),
    aMessage({ id: "event", senderId, event: { type: "left" } }),
    aMessage({ id: "theirs" }),
  ];
  const { store } = await renderComposer({ messages });
  await write("x");
  await hit("ArrowUp");
  expect(store.getState().editingId).toBeNull();
  await write("");
  await hit("ArrowUp");
  expect(store.getState().editingId).toBe("mine");
});

test("a reply to somebody on Discord names them once", async () => {
  const chat = await renderComposer();
  const bridged = { name: "Ann", avatar: null, skip: 5 };
  await settle(() => chat.setReplyTarget(aMessage({ body: "Ann: Two herons", bridged })));
  const bar = button("Cancel reply").parentElement;
  expect(bar?.textContent).toBe("Replying to Ann Two herons");
});

test("a reply in a trail carries the trail, and can't be sent later", async () => {
  const trail = { threadId: "t1", constellationId: "garden", parent: null, placeholder: "Reply…" };
  await renderComposer({ ...inNebula(), threadMode: { ...trail, alsoInName: "general" } });
  await settle(() => fireEvent.click(screen.getByLabelText("Also send to #general")));
  await write("hi");
  await settle(() => fireEvent.contextMenu(button("Send message")));
  expect(screen.queryByLabelText("Send later")).toBeNull();
  await hit("Enter");
  expect(sent()).toEqual([{ body: "hi", ...PLAIN, threadId: "t1", alsoInNebula: true }]);
});

const QUOTED = aMessage({ id: "quoted" });
const SOON = { id: "s1", body: "soon", sendAt: "2030-01-01T09:00:00.000Z", failed: null };

test.each([
  [ok({ scheduled: SOON }), "", QUOTED, "", null],
  [ok({ scheduled: SOON }), "more", QUOTED, "more", null],
  [REFUSED, "", { ...QUOTED, body: "Edited" }, "soon", { ...QUOTED, body: "Edited" }],
  [REFUSED, "", { ...QUOTED, deleted: true }, "soon", null],
  [REFUSED, "more", QUOTED, "more", null],
])(
  "what is sent later leaves the box at once; refused, it returns to an empty one (%#)",
  async (given, typed, quotedByThen, left, reply) => {
    const { store, setReplyTarget } = await renderComposer({ messages: [QUOTED] });
    await settle(() => setReplyTarget(QUOTED));
    await write("soon");
    await press("Send later");
    const answer = host.holds("tools.request");
    await settle(() => fireEvent.click(screen.getByRole("menuitem", { name: /In 1 hour/ })));
    expect([box().value, store.getState().replyingTo]).toEqual(["", null]);
    if (typed) {
      await hit("m");
      await write(typed);
    }
    await host.sends({ type: "message:updated", message: quotedByThen });
    await answer(given);
    expect([box().value, store.getState().replyingTo]).toEqual([left, reply]);
    expect(screen.queryByText(/1 message scheduled/) !== null).toBe(given.ok);
  },
);

test("the clock closes its menu too", async () => {
  await renderComposer();
  await write("soon");
  for (const isOpen of [true, false]) {
    await settle(() => fireEvent.pointerDown(button("Send later")));
    await press("Send later");
    expect(screen.queryByRole("menu") !== null).toBe(isOpen);
  }
});

test.each([
  ["a direct chat", {}, false],
  ["one whose other person is gone", { conversation: aConversation({ partner: null }) }, false],
  ["a nebula", inNebula(), true],
])("in %s, the menu offers a poll only to a group", async (_, chat, isOffered) => {
  await renderComposer(chat);
  await press("Add photos, files, a poll or a game");
  expect(screen.queryByRole("menuitem", { name: "Poll" }) !== null).toBe(isOffered);
});

test("whoever may write again goes on where they were", async () => {
  const { store } = await renderComposer();
  const allow = (canMessage: boolean) =>
    settle(() => store.setState({ conversation: aConversation({ canMessage }) }));
  await write("half a thought");
  await allow(false);
  expect(screen.getByRole("main").textContent).toBe(
    "You can only message friends. Add @theo as a friend to chat again.",
  );
  await allow(true);
  expect(document.activeElement).toBe(box());
  expect([box().value, box().selectionStart]).toEqual(["half a thought", 14]);
});

test("a covered box leaves its words to the one above, and takes none that come back to that", async () => {
  const { store, outboxKey } = await renderComposer();
  const cover = (covered: boolean) => settle(() => store.setState({ covered }));
  await write("half a thought");
  box().setSelectionRange(4, 4);
  await cover(true);
  await cover(false);
  expect([box().selectionStart, takeDraft(outboxKey)]).toEqual([4, undefined]);
  await cover(true);
  expect(takeDraft(outboxKey)?.text).toBe("half a thought");
  await settle(() => keepUnsent(outboxKey, "refused"));
  expect(box().value).toBe("half a thought");
  await cover(false);
  expect(box().value).toBe("refused");

  await cover(true);
  expect(takeDraft(outboxKey)?.text).toBe("refused");
  cleanup();
  expect(takeDraft(outboxKey)).toBeUndefined();
});

test("what stands in a box waits for the next of its chat, and what comes back for an empty one", async () => {
  const lanternBar = () => screen.queryByText("Lantern message");
  await renderComposer();
  await press("Add photos, files, a poll or a game");
  await settle(() => fireEvent.click(screen.getByRole("menuitem", { name: /Lantern message/ })));
  await write("half a\nthought ");
  cleanup();
  await renderComposer({ conversation: aConversation({ id: "another" }) });
  expect([box().value, lanternBar()]).toEqual(["", null]);
  cleanup();

  await settle(() => keepUnsent(aConversation().id, "refused"));
  await renderComposer();
  expect([box().value, lanternBar()]).toEqual(["half a\nthought ", expect.anything()]);
  expect(host.calls("conversations.typing")).toHaveLength(1);
  await press("Send message");
  expect(sent()).toEqual([{ body: "half a\nthought", ...PLAIN, lantern: true }]);
  await write(" ");
  cleanup();

  await renderComposer();
  expect([box().value, lanternBar()]).toEqual(["refused", null]);
  expect(host.calls("conversations.typing")).toHaveLength(1);
});

test("of two boxes of one chat, neither takes the other's words", async () => {
  await renderComposer();
  await write("in the first");
  await renderComposer();
  const boxes = screen.getAllByRole<HTMLTextAreaElement>("textbox");
  expect(boxes.map(({ value }) => value)).toEqual(["in the first", ""]);
});

test("the typing line names members only", async () => {
  const { store } = await renderComposer();
  await settle(() => store.setState({ typingIds: ["gone", aFriend().id] }));
  expect(screen.getByRole("main").textContent).toBe("Theo Lindqvist is typing…");
});
