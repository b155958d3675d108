import { act, cleanup, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { REFUSED } from "../../../bridge/records/ApiResult";
import type {
  ChatGame,
  TicTacToeGame,
  TriviaGame,
  WordGuessGame,
} from "../../../bridge/records/ChatGame";
import { renderInChat } from "../../../tests/pages/chat";
import { host } from "../../../tests/pages/host";
import { button, field, press, said, type } from "../../../tests/pages/person";
import { aFriend, aMessage, aUser } from "../../../tests/records";
import type { ChatViewProps } from "../conversation/ChatViewProps";
import { useChatState } from "../conversation/chat";
import { GameMessage } from "./GameMessage";
import { finalScores } from "./play/scores";

const ME = aUser().id;
const THEO = aFriend().id;

const aBoard = (changes: Partial<TicTacToeGame> = {}): TicTacToeGame => ({
  kind: "tictactoe",
  x: ME,
  o: null,
  turn: "X",
  board: Array(9).fill(null),
  winner: null,
  line: null,
  ...changes,
});

const aWordGame = (changes: Partial<WordGuessGame> = {}): WordGuessGame => ({
  kind: "wordguess",
  maxGuesses: 6,
  guesses: [],
  solved: false,
  over: false,
  ...changes,
});

const aQuiz = (changes: Partial<TriviaGame> = {}): TriviaGame => ({
  kind: "trivia",
  host: ME,
  questions: [1, 0, null].map((answer) => ({
    q: "Which?",
    category: "Nature",
    choices: ["Moth", "Owl", "Fox", "Bat"],
    answer,
  })),
  current: 0,
  picks: [],
  over: false,
  ...changes,
});

function Game() {
  const message = useChatState(({ messages }) => messages[0]);
  return message && <GameMessage message={message} body="" queued={false} title={undefined} />;
}

async function show(game: ChatGame, props?: Partial<ChatViewProps>) {
  const chat = await renderInChat(<Game />, { messages: [aMessage({ game })], ...props });
  await act(vi.dynamicImportSettled);
  return chat;
}

const answerWith = (game: ChatGame) => ({ ok: true as const, data: aMessage({ game }) });
const isOff = (name: string) => button(name).getAttribute("aria-disabled") === "true";

test.each<[Partial<TicTacToeGame>, string, canPress: boolean]>([
  [{}, "Your turn", true],
  [{ turn: "O" }, "Waiting for someone to play O", false],
  [{ x: THEO }, "Theo Lindqvist's turn", false],
  [{ x: THEO, turn: "O" }, "Make a move to play O", true],
  [{ x: THEO, o: ME, turn: "O" }, "Your turn", true],
  [{ x: THEO, o: "ana", turn: "O" }, "Former member's turn", false],
  [{ o: THEO, winner: "X" }, "You win! 🎉", false],
  [{ o: THEO, winner: "O" }, "Theo Lindqvist wins! 🎉", false],
  [{ o: THEO, winner: "draw" }, "It's a draw!", false],
])("tic-tac-toe with %j says %j", async (changes, status, canPress) => {
  await show(aBoard(changes));
  const emoji = screen.queryByAltText("🎉") ? "🎉" : "";
  expect([said("status") + emoji, !isOff("Square 1: empty")]).toEqual([status, canPress]);
});

test("one move at a time goes out, and a refusal stands until the next", async () => {
  await show(aBoard());
  const answer = host.holds("chat.move");
  await press("Square 1: empty");
  await press("Square 2: empty");
  expect(isOff("Square 9: empty")).toBe(true);
  await answer({ ...REFUSED, message: "It's not your turn." });
  expect([said("alert"), isOff("Square 9: empty")]).toEqual(["It's not your turn.", false]);

  const made = aBoard({ turn: "O", board: [null, null, "X", ...Array(6).fill(null)] });
  host.answers("chat.move", answerWith(made));
  await press("Square 3: empty");
  expect(said("alert")).toBeUndefined();
  expect(document.activeElement).toBe(button("Square 3: X"));
  expect(host.calls("chat.move").map(([, , move]) => move)).toEqual([{ square: 0 }, { square: 2 }]);
});

test("a refusal reaches a player whose game has gone from the screen", async () => {
  const chat = await show(aBoard());
  const answer = host.holds("chat.move");
  await press("Square 1: empty");
  cleanup();
  await answer({ ...REFUSED, message: "It's not your turn." });
  expect(chat.store.getState().notice).toBe("It's not your turn.");
});

test("a word is letters only, stays when it is refused, and makes room once it is taken", async () => {
  await show(aWordGame());
  const label = "Your five-letter guess";
  await type(label, "f1i-r e");
  expect([field(label).value, button("Guess").disabled]).toEqual(["FIRE", true]);
  fireEvent.change(field(label), { target: { value: "FI-lRE", selectionEnd: 4 } });
  expect([field(label).value, field(label).selectionEnd]).toEqual(["FILRE", 3]);
  await type(label, "flies");
  host.answers("chat.move", { ...REFUSED, message: "Not a word." });
  await press("Guess");
  expect([field(label).value, said("alert")]).toEqual(["FLIES", "Not a word."]);

  const guess = { userId: ME, word: "FLIES", marks: Array(5).fill("miss") };
  for (const [typedSince, left] of [
    ["night", "NIGHT"],
    ["flies", ""],
  ] as const) {
    await type(label, "flies");
    const answer = host.holds("chat.move");
    await press("Guess");
    await type(label, typedSince);
    await answer(answerWith(aWordGame({ guesses: [guess] })));
    expect(field(label).value).toBe(left);
  }
  screen.getByText("5 of 6 guesses left · anyone can guess");

  const over = aWordGame({ over: true, guesses: Array(6).fill(guess) });
  field(label).focus();
  await host.sends({ type: "message:updated", message: aMessage({ game: over }) });
  expect(said("status")).toBe("Out of guesses. The word was ….");
  expect(document.activeElement?.textContent).toContain("Out of guesses");
});

test("a question waits for the others, and only its host shows the answer", async () => {
  const theirs = { userId: THEO, question: 2, choice: 1 };
  const quiz = aQuiz({ current: 2, picks: [theirs] });
  quiz.questions[1] = { ...quiz.questions[1], answer: -1 } as (typeof quiz.questions)[number];
  await show(quiz);
  screen.getByText((_, element) => element?.textContent === "Last answer: ?");
  expect(said("status")).toBe("1 answered");
  host.answers("chat.move", answerWith({ ...quiz, picks: [{ ...theirs, userId: ME }] }));
  // The first half of the double click may bring the next question.
  fireEvent.click(button("B Owl"), { detail: 2 });
  await press("B Owl");
  expect([said("status"), isOff("A Moth")]).toEqual([
    "Answer locked in · waiting for 1 more",
    true,
  ]);
  await press("Show answer");
  expect(host.calls("chat.move").map(([, , move]) => move)).toEqual([
    { question: 2, choice: 1 },
    { reveal: true },
  ]);

  await host.sends({
    type: "message:updated",
    message: aMessage({ game: { ...quiz, host: THEO } }),
  });
  expect(screen.queryByText("Show answer")).toBeNull();
});

const pick = (userId: string, question: number, choice: number) => ({ userId, question, choice });

test("my answer stays mine, whatever is heard of the quiz while it is on its way", async () => {
  const quiz = aQuiz();
  const hear = (changes: Partial<TriviaGame>) =>
    host.sends({ type: "message:updated", message: aMessage({ game: { ...quiz, ...changes } }) });
  const theirs = pick(THEO, 0, 1);
  const both = [theirs, pick(ME, 0, 2)];
  await show(quiz);

  const answer = host.holds("chat.move");
  await press("C Fox");
  await hear({ picks: [theirs] });
  await answer(answerWith({ ...quiz, picks: both }));
  expect(said("status")).toBe("Answer locked in");

  const reveal = host.holds("chat.move");
  await press("Show answer");
  await hear({ picks: both });
  await reveal(answerWith({ ...quiz, picks: both, current: 1 }));
  expect(said("status")).toBe("0 answered");

  const late = host.holds("chat.move");
  await press("C Fox");
  await hear({ picks: [...both, pick(ME, 1, 2)], current: 2 });
  expect(button("C Fox").dataset).not.toHaveProperty("mine");
  await late({ ...REFUSED, message: "No answer came." });
});

test.each<[string, TriviaGame["picks"], string[]]>([
  [
    "the best first, and equals as the members are",
    [pick("c", 0, 1), pick("b", 0, 1), pick("a", 0, 0), pick("b", 1, 3), pick("gone", 0, 1)],
    ["b 1 won", "c 1 won", "a 0"],
  ],
  ["nobody wins with nothing", [pick("a", 0, 3), pick("b", 2, 0)], ["a 0", "b 0"]],
])("final scores: %s", (_, picks, expected) => {
  const ranked = finalScores(aQuiz({ picks }), ["a", "b", "c", "d"]);
  expect(ranked.map(({ id, points, hasWon }) => `${id} ${points}${hasWon ? " won" : ""}`)).toEqual(
    expected,
  );
});
