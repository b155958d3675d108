/*
 * Runs the broadcast operations against a test server and checks the request each one sends, the
 * arguments that stop it from sending one, and the error a page gets when the server names a
 * foreign media address.
 */
import { expect, test } from "vitest";
import { ID, letters, startOperations } from "../../../tests/host/operations";

test("each operation makes its request, or none with a bad argument", async () => {
  const { expectSent, expectRefused } = await startOperations("broadcasts");
  // A null or empty title is left out of the body, and a missing wish becomes `notify: true`.
  await expectSent([
    [["start", null], "POST /broadcasts", { notify: true }],
    [["start", "", null], "POST /broadcasts", { notify: true }],
    [["start", letters(60), false], "POST /broadcasts", { title: letters(60), notify: false }],
    [["stop"], "DELETE /broadcasts"],
    [["mine"], "GET /broadcasts/mine"],
    [["watch", ID], `POST /broadcasts/${ID}/watch`],
  ]);
  // 61 letters are one too many, and 0 doesn't pass for false.
  await expectRefused([["start"], ["start", letters(61)], ["start", null, 0], ["watch", "mine"]]);
});

test("a page never learns of a room outside the media service", async () => {
  const { call } = await startOperations("broadcasts", { url: "wss://evil.test", token: "t" });
  expect(await call("start", null)).toMatchObject({ error: "server_error" });
  expect(await call("watch", ID)).toMatchObject({ error: "server_error" });
});
