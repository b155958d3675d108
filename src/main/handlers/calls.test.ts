/*
 * Checks the request behind each call operation, the arguments that are refused, and the answer
 * when the server points to a room at a foreign address. The same user id also serves as call and
 * conversation id.
 */
import { expect, test } from "vitest";
import { type Call, ID, ids, startOperations } from "../../../tests/host/operations";

const CALL = `POST /calls/${ID}`;

test("each operation makes its request, or none with a bad argument", async () => {
  const { expectSent, expectRefused } = await startOperations("calls");
  await expectSent([
    [["active"], "GET /calls/active"],
    [["start", ID, true], "POST /calls", { conversationId: ID, video: true }],
    [
      ["start", ID, false, ids(25)],
      "POST /calls",
      { conversationId: ID, video: false, ring: ids(25) },
    ],
    [["answer", ID], `${CALL}/answer`],
    [["join", ID], `${CALL}/join`],
    [["ring", ID, [ID]], `${CALL}/ring`, { userIds: [ID] }],
    [["add", ID, [ID]], `${CALL}/add`, { userIds: [ID] }],
    [["stay", ID], `${CALL}/stay`],
    [["decline", ID], `${CALL}/decline`],
    [["leave", ID], `${CALL}/leave`],
  ]);
  // A ring list may be missing, but not null or empty, and 25 people fit where 26 don't.
  await expectRefused([
    ...[null, [], ids(26), ["u"]].map((ring): Call => ["start", ID, true, ring]),
    ["start", ID, 1],
    ["start", "c", true],
    ["answer", ".."],
    ["ring", ID, []],
    ["add", ID],
  ]);
});

test("a page never learns of a room outside the media service", async () => {
  const { call } = await startOperations("calls", { url: "wss://evil.test", token: "t" });
  // These three answer with a room to join. The arguments suit `start`; the other two take the
  // first as the call's id and ignore the second.
  for (const name of ["start", "answer", "join"]) {
    expect(await call(name, ID, true)).toEqual({
      ok: false,
      error: "server_error",
      message: "Calls aren't set up correctly on the server.",
    });
  }
});
