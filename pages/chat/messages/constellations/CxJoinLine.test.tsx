import { screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { Message } from "../../../../bridge/records/Message";
import { renderInChat } from "../../../../tests/pages/chat";
import { host } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, press } from "../../../../tests/pages/person";
import { aFriend, aMessage, aUser } from "../../../../tests/records";
import { useChatState } from "../../conversation/chat";
import { CxJoinLine } from "./CxJoinLine";
import { wavesText } from "./waves";

test.each([
  [["me"], null],
  [["Ana Lima"], "Ana waved"],
  [["me", "Ana Lima"], "You and Ana waved"],
  [["Ana Lima", "Ben"], "Ana and 1 other waved"],
  [["Ana Lima", "Ben", "me", "Kit"], "You, Ana and 2 others waved"],
])("%j waved", (ids, text) => expect(wavesText(ids, "me", (id) => id)).toBe(text));

const event = { type: "cxJoined", name: "Pond Watch" } as const;
const joined = (changes: Partial<Message> = {}) =>
  aMessage({ id: "line", body: "", event, senderId: aFriend().id, ...changes });

function Lines() {
  const messages = useChatState((state) => state.messages);
  return messages.map((message) => <CxJoinLine key={message.id} message={message} event={event} />);
}

test("one waves once to who has joined, however often one presses, and again after a failure", async () => {
  await renderInChat(<Lines />, { messages: [joined()] });
  const HI = "Say hi to Theo Lindqvist with a wave";
  host.answers("conversations.react", NOT_REACHED);
  await press(HI);
  expect(host.calls("conversations.send")).toEqual([]);

  const answer = host.holds("conversations.react");
  await press(HI);
  expect(button(HI).disabled).toBe(true);
  await press(HI);
  host.answers("conversations.send", ok(aMessage({ id: "hi", body: "👋", event: null })));
  await answer(ok(joined({ reactions: [{ emoji: "👋", userIds: [aUser().id] }] })));
  expect(button("You waved at Theo Lindqvist").disabled).toBe(true);
  expect(host.calls("conversations.react")).toHaveLength(2);
  expect(host.calls("conversations.send").map(([, body]) => body)).toEqual(["👋"]);
});

test("nobody waves to themselves", async () => {
  await renderInChat(<Lines />, { messages: [joined({ senderId: aUser().id })] });
  expect(screen.getByRole("note").textContent).toMatch(/^→ You joined Pond Watch \d/);
  expect(screen.queryByRole("button")).toBeNull();
});
