/*
 * Checks what is animated when messages and reactions reach an open chat. Each case starts from a
 * newly rendered ChatView on a fake clock, with `Element.animate` replaced by a recorder. The case
 * acts through the fake host or as the reader, a second passes, and the recorded texts must match
 * in number and order.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { Message, Reaction } from "../../../../bridge/records/Message";
import { chatProps, hostHas } from "../../../../tests/pages/chat";
import { host, settle } from "../../../../tests/pages/host";
import { press, wait } from "../../../../tests/pages/person";
import { aMessage, aUser } from "../../../../tests/records";
import { startMotion } from "../../../foundation/motion/motion";
import { ChatView } from "../ChatView";

const ME = aUser().id;
const by = (emoji: string, ...userIds: string[]): Reaction => ({ emoji, userIds });
const PLAIN = aMessage({ id: "plain" });
const LIKED = aMessage({ id: "liked", reactions: [by("👍", "theo")] });

/**
 * `news(2)` gives "No. 0" and "No. 1", the texts by which the cases tell them apart. The `changes`
 * go to all of them.
 */
const news = (count: number, changes: Partial<Message> = {}) =>
  Array.from({ length: count }, (_, at) =>
    aMessage({ id: `${at}`, body: `No. ${at}`, ...changes }),
  );
const come = (messages: Message[]) =>
  host.sends(...messages.map((message) => ({ type: "message:new" as const, message })));
const react = (message: Message, ...reactions: Reaction[]) =>
  host.sends({ type: "message:updated", message: { ...message, reactions } });

/**
 * The sizes are set by hand, as nothing is laid out here. 4600 is the very bottom (5000 - 400);
 * the scroll to 1000 then leaves the reader 3600 above it.
 */
async function scrollUp(): Promise<void> {
  const list = screen.getByRole("region", { name: "Messages" });
  Object.defineProperties(list, { scrollHeight: { value: 5000 }, clientHeight: { value: 400 } });
  for (const scrollTop of [4600, 1000]) {
    list.scrollTop = scrollTop;
    await settle(() => fireEvent.scroll(list));
  }
}

/** The texts of what has moved. */
let moved: string[];

beforeEach(async () => {
  vi.useFakeTimers();
  onTestFinished(startMotion());
  moved = [];
  // A message is noted by its "No. n" alone, without the rest of its row; a reaction has no such
  // text and is noted by its count.
  vi.spyOn(Element.prototype, "animate").mockImplementation(function (this: Element) {
    moved.push(this.textContent.match(/No\. \d/)?.[0] ?? this.textContent);
    return new Animation();
  });
  hostHas([PLAIN, LIKED]);
  await settle(() => render(<ChatView {...chatProps()} />));
  // `moved` is not emptied after this, so anything that the opening animates would fail the cases
  // too.
  await wait(1000);
});

// Three at once all rise, yet of four none does: the fourth takes the count past the limit before
// the frame that would have played the others.
test.each<[string, () => unknown, string[]]>([
  ["a chat that opens", () => {}, []],
  ["three messages at once", () => come(news(3)), ["No. 0", "No. 1", "No. 2"]],
  ["a burst", () => come(news(4)), []],
  [
    "one after another",
    async () => {
      // Half a second is too short a pause to start the count anew, but long enough for a frame.
      // So the first three have risen by the time the fourth goes past the limit.
      for (const message of news(5)) {
        await come([message]);
        await wait(500);
      }
    },
    ["No. 0", "No. 1", "No. 2"],
  ],
  ["my own message from elsewhere", () => come(news(1, { senderId: ME })), []],
  [
    "a message below a reader further up",
    async () => {
      await scrollUp();
      await come(news(1));
    },
    [],
  ],
  [
    "a message in a hidden window",
    () => {
      vi.spyOn(document, "hidden", "get").mockReturnValue(true);
      return come(news(1));
    },
    [],
  ],
  [
    "a message below another screen",
    () => {
      // The body outlives the test, so the attribute has to be taken off again.
      document.body.toggleAttribute("inert");
      onTestFinished(() => void document.body.toggleAttribute("inert"));
      return come(news(1));
    },
    [],
  ],
  [
    "what was missed while the line was down",
    () => {
      // No `message:new` tells of this one; it is only among what the host has when the connection
      // returns.
      hostHas([PLAIN, LIKED, ...news(1)]);
      return host.sends({ type: "connection", connected: true });
    },
    [],
  ],
  ["a first reaction", () => react(PLAIN, by("🔥", "theo")), ["1"]],
  ["one more emoji", () => react(LIKED, by("👍", "theo"), by("🔥", "theo", "suki")), ["2"]],
  [
    "many reactions at once",
    () => react(LIKED, ...["👍", "🔥", "😂", "😮", "😢"].map((emoji) => by(emoji, "theo"))),
    [],
  ],
  [
    "my reaction, of which the server tells me too",
    async () => {
      const reactions = [by("👍", "theo", ME)];
      host.answers("conversations.react", { ok: true, data: { ...LIKED, reactions } });
      await press("👍 1: Former member");
      // The same reactions a second time must move nothing: "2" is expected once, for the press.
      await react(LIKED, ...reactions);
    },
    ["2"],
  ],
])("what moves with %s", async (_, happens, texts) => {
  await happens();
  await wait(1000);
  expect(moved).toEqual(texts);
});
