import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { Message } from "../../../bridge/records/Message";
import type { Poll } from "../../../bridge/records/MessageCards";
import { hostHas, renderInChat } from "../../../tests/pages/chat";
import { host, settle } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { aFriend, aMessage, aUser } from "../../../tests/records";
import { useChatState } from "../conversation/chat";
import { PollCard } from "./PollCard";

const NOON = "2025-03-03T12:00:00.000Z";
const ME = aUser().id;
const THEO = aFriend().id;

/** With these votes for "Choice 1", "Choice 2" and so on. */
const aPoll = (votes: string[][], changes: Partial<Poll> = {}): Message =>
  aMessage({
    poll: {
      question: "Where to?",
      options: votes.map((votes, place) => ({ text: `Choice ${place + 1}`, votes })),
      multi: false,
      closedAt: null,
      ...changes,
    },
  });

const Shown = () =>
  useChatState(({ messages }) => messages).map((message) => (
    <PollCard key={message.id} message={message} />
  ));

const show = (message: Message) => renderInChat(<Shown />, { messages: [message] });

const choices = () => [...screen.getByLabelText("Where to?").querySelectorAll("button")];
const press = (place: number, detail = 1) =>
  settle(() => fireEvent.click(choices()[place] as Element, { detail }));
const who = () => choices().map(({ title }) => title);
const votes = () => host.calls("chat.vote").map(([, , picks]) => picks);

test.each([
  ["my only choice", false, [0], 0, []],
  ["another choice", false, [0], 1, [1]],
  ["one of mine", true, [0, 2], 0, [2]],
  ["one more", true, [0, 2], 1, [0, 2, 1]],
])("a press on %s sends all that I pick now", async (_, multi, mine, place, sent) => {
  await show(
    aPoll(
      [0, 1, 2].map((place) => (mine.includes(place) ? [THEO, ME] : [])),
      { multi },
    ),
  );
  await press(place);
  expect(votes()).toEqual([sent]);
});

test.each<[string, string[][], Partial<Poll>, string[], string]>([
  ["without votes", [[], []], { closedAt: NOON }, ["0%  ", "0%  "], "No votes yet"],
  ["with one vote", [["a"], []], {}, ["100% 100% ", "0% 0% "], "1 vote"],
  [
    "of many choices",
    [["a", "b", ME, "c"], ["a"]],
    { multi: true },
    ["100% 100% ", "25% 25% "],
    "4 votes · tap again to take it back",
  ],
  [
    "that ended in a tie",
    [["a", "b"], ["c", ME], ["e"]],
    { closedAt: NOON },
    ["100% 40% leads", "100% 40% leads", "50% 20% "],
    "5 votes",
  ],
])("a poll %s", async (_, given, changes, shown, foot) => {
  await show(aPoll(given, changes));
  const seen = choices().map(({ style, textContent, dataset }) => {
    const bar = style.backgroundSize.split(" ")[0];
    return `${bar} ${textContent?.slice("Choice 1".length)} ${dataset.leads ? "leads" : ""}`;
  });
  expect(seen).toEqual(shown);
  expect(screen.getByText(foot)).toBeDefined();
});

test("what others vote beside me neither hides my vote nor gets lost", async () => {
  await show(aPoll([[], []]));
  const hear = (votes: string[][]) =>
    host.sends({ type: "message:updated", message: aPoll(votes) });

  const answer = host.holds("chat.vote");
  await press(0);
  await press(0);
  await hear([[], [THEO]]);
  expect(who()).toEqual(["No votes yet", "Theo Lindqvist"]);
  await answer(ok(aPoll([[ME], [THEO]])));
  expect(who()).toEqual(["You", "Theo Lindqvist"]);
  await press(0, 2);
  expect(votes()).toEqual([[0]]);

  const next = host.holds("chat.vote");
  await press(1);
  await hear([[], [THEO, ME]]);
  await hear([["gone"], [THEO, ME]]);
  await next(ok(aPoll([[], [THEO, ME]])));
  expect(who()).toEqual(["Former member", "Theo Lindqvist, You"]);
});

test("a second vote goes by the answer to the first, so both count", async () => {
  await show(aPoll([[], [THEO], []], { multi: true }));
  const answer = host.holds("chat.vote");
  await press(0);
  await press(2);
  expect(votes()).toEqual([[0]]);
  await answer(ok(aPoll([[ME], [THEO], []], { multi: true })));
  expect(votes()).toEqual([[0], [0, 2]]);
});

test("my phone's vote while the line was down outlasts the late answer to mine here", async () => {
  await show(aPoll([[], []]));
  const answer = host.holds("chat.vote");
  await press(0);
  await host.sends({ type: "connection", connected: false });
  hostHas([aPoll([[], [ME]])]);
  await host.sends({ type: "connection", connected: true });
  await answer(ok(aPoll([[ME], []])));
  expect(who()).toEqual(["No votes yet", "You"]);
});

test("the arrows lead through the choices of which one counts, and don't vote", async () => {
  await show(aPoll([[], [ME], []]));
  choices()[1]?.focus();
  const places = ["ArrowDown", "ArrowRight", "ArrowUp"].map((key) => {
    act(() => void fireEvent.keyDown(document.activeElement ?? document.body, { key }));
    return choices().findIndex((choice) => choice.matches(":focus"));
  });
  expect(places).toEqual([2, 0, 2]);
  expect(votes()).toEqual([]);
});
