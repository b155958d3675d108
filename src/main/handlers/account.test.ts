/*
 * Checks the account handlers from both sides: which request a call makes, and what a deletion
 * does to the session and its socket. The deletion is tried with a failure, with a success, and
 * with a new sign-in while its answer is on the way.
 */
import { expect, test } from "vitest";
import { ID, letters, startOperations } from "../../../tests/host/operations";
import { until } from "../../../tests/host/session";

test("each operation makes its request, or none with a bad argument", async () => {
  const { expectSent, expectRefused } = await startOperations("account");
  // Spaces belong to a password and have to reach the server, whereas the address " a@b " below is
  // trimmed to "a@b".
  const passwords = { currentPassword: " old ", newPassword: "new", signOutOthers: true };
  await expectSent([
    [["get"], "GET /account"],
    [["changePassword", " old ", "new", true], "POST /account/password", passwords],
    [["resendVerification"], "POST /account/email/verify", {}],
    [["changeEmail", " a@b ", "pw"], "POST /account/email", { newEmail: "a@b", password: "pw" }],
    [["cancelEmailChange"], "DELETE /account/email/pending"],
    [["sessions"], "GET /account/sessions"],
    [["signOutDevice", ID], `DELETE /account/sessions/${ID}`],
    [["signOutOtherDevices"], "DELETE /account/sessions"],
    [["delete", "pw"], "POST /account/delete", { password: "pw" }],
  ]);
  // The rows stay just outside the rules: 129 characters are one too many, a missing
  // `signOutOthers` is no boolean, "a@" is one character short and "abc" has no @.
  await expectRefused([
    ["changePassword", "old", letters(129), true],
    ["changePassword", "old", "new"],
    ["changeEmail", "a@", "pw"],
    ["changeEmail", "abc", "pw"],
    ["signOutDevice", ""],
    ["delete", ""],
  ]);
});

test("only a deletion that succeeds ends the session and closes the socket", async () => {
  const { server, ada, host, call, goOnline } = await startOperations("account");
  const token = await goOnline();

  server.answerOnce("*", 400, { fields: { password: "That isn't your password." } });
  await call("delete", "wrong");
  expect([host.getSessionToken(), server.socketCount(ada)]).toEqual([token, 1]);

  await call("delete", "right");
  expect([host.getSessionToken(), host.loadToken()]).toEqual([null, null]);
  // The server may notice the closed socket only after the call has returned, so this is tried
  // until it holds.
  await until(() => expect(server.socketCount(ada)).toBe(0));
});

test("a late deletion leaves the session that began since", async () => {
  const { server, host, call, signIn } = await startOperations("account");
  // Holding the answer makes room for a sign-in between request and answer. `arrived` is awaited
  // first, because the handler notes the old token before it sends, and the new one has to come
  // after that.
  const { arrived, release } = server.hold("POST /account/delete");
  const deleting = call("delete", "right");
  await arrived;
  const token = signIn();
  release();
  await deleting;
  expect(host.getSessionToken()).toBe(token);
});
