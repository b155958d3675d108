/*
 * Checks how GIF searches, polls, games and fireflies turn into requests, what is trimmed or
 * dropped on the way, and which arguments are refused before a request is made.
 */
import { test } from "vitest";
import { ID, letters, OTHER_ID, type Sent, startOperations } from "../../../tests/host/operations";
import { aMessage } from "../../../tests/records";

const CHAT = `/conversations/${ID}`;
const MESSAGE = `${CHAT}/messages/${OTHER_ID}`;
const message = aMessage();

test("GIFs are searched, or trend for a blank query, up to the end of the list", async () => {
  const { expectSent, expectRefused } = await startOperations("chat");
  // The query loses its outer spaces and is escaped, so its "&" can't begin a new parameter. 4999
  // is the last offset that still leads to a request.
  await expectSent([
    [["gifs", " cat & dog ", 4999], "GET /gifs/search?q=cat%20%26%20dog&offset=4999"],
    [["gifs", "  "], "GET /gifs/trending?offset=0"],
  ]);
  // Reaching the end is a success with an empty page, answered without asking the server.
  await expectRefused([["gifs", "cat", 5000]], { ok: true, data: { gifs: [], next: null } });
});

test("GIFs, polls and games answer with their message", async () => {
  const { expectSent } = await startOperations("chat", { message });
  const poll = { question: " Tea? ", options: ["Yes ", "No"] };
  // Pairs what a page hands over with what should be left of it in the request body.
  const move = (given: object, kept: object): Sent => [
    ["move", ID, OTHER_ID, given],
    `POST ${MESSAGE}/move`,
    kept,
  ];
  // Poll texts keep their outer spaces, and votes keep their order. Where a move holds several
  // forms, only the first complete one is sent: a square of 1.5 gives way to the word, and a
  // question without a choice gives way to `reveal`.
  await expectSent(
    [
      [["sendGif", ID, "aB3dE", null], `POST ${CHAT}/messages`, { body: "", gif: { id: "aB3dE" } }],
      [["removePreview", ID, OTHER_ID], `DELETE ${MESSAGE}/preview`],
      [
        ["createPoll", ID, poll.question, poll.options, 1],
        `POST ${CHAT}/polls`,
        { ...poll, multi: false },
      ],
      [["vote", ID, OTHER_ID, []], `PUT ${MESSAGE}/vote`, { options: [] }],
      [["vote", ID, OTHER_ID, [5, 0]], `PUT ${MESSAGE}/vote`, { options: [5, 0] }],
      [["closePoll", ID, OTHER_ID], `POST ${MESSAGE}/close-poll`],
      [["startGame", ID, "trivia"], `POST ${CHAT}/games`, { kind: "trivia" }],
      move({ square: 0, word: "amber" }, { square: 0 }),
      move({ square: 1.5, word: "amber" }, { word: "amber" }),
      move({ question: 0, choice: 3, reveal: true }, { question: 0, choice: 3 }),
      move({ question: 0, reveal: true }, { reveal: true }),
    ],
    message,
  );
  // The emoji counts only with its variation selector U+FE0F; the bare U+2764 is refused in the
  // next test.
  await expectSent([[["fireflies", ID, "\u2764\uFE0F"], `POST ${CHAT}/fireflies`, { emoji: "❤️" }]]);
});

test("arguments that fail their checks never reach the server", async () => {
  const { expectRefused } = await startOperations("chat");
  // The padded "No" is 301 characters long, so length counts before any trimming. Seven votes are
  // refused even though each is a valid position, and a question without a choice is no move.
  await expectRefused([
    ["gifs", letters(51)],
    ["gifs", "", 1.5],
    ["gifs", "", -1],
    ["gifs", "", null],
    ["sendGif", ID, "ab/cde"],
    ["createPoll", ID, "  ", ["Yes", "No"]],
    ["createPoll", ID, "Tea?", ["Yes"]],
    ["createPoll", ID, "Tea?", ["Yes", "No".padEnd(301)]],
    ["vote", ID, OTHER_ID, [6]],
    ["vote", ID, OTHER_ID, Array(7).fill(0)],
    ["startGame", ID, "chess"],
    ["move", ID, OTHER_ID, { question: 1 }],
    ["move", ID, OTHER_ID, null],
    ["fireflies", ID, "\u2764"],
  ]);
});
