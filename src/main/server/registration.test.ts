/*
 * Registers accounts against a test server: once all the way to a live connection, then with one
 * fixed reply for each row of a table. The results show which replies count as a new account and
 * whose message reaches the form.
 */
import { expect, test } from "vitest";
import { startSession } from "../../../tests/host/session";
import { aUser } from "../../../tests/records";
import { DEVICE_NAME } from "../session/deviceName";

const OUR_FAULT = "Something went wrong on our end. Try again in a moment.";
const FORM = {
  email: "bo@nimbro.example",
  username: "bo_",
  displayName: "Bo",
  password: "lantern-7",
  birthday: "1999-12-31",
  acceptTerms: true,
};
const failure = (message: string) => ({ ok: false, fields: {}, message });

test("a new account is stored, goes live, and names the friend whose link it used", async () => {
  const { server, ada, host, auth, connected } = await startSession();
  ada.displayName = "A".repeat(65);
  const form = { ...FORM, inviteCode: "FIREFLY", friendLink: ada.friendLink };

  // `admin` stands for a field the form doesn't know. The body compared below lacks it, so
  // `register` sends only the fields it names.
  expect(await auth.register({ ...form, admin: true })).toEqual({
    ok: true,
    user: expect.objectContaining({ username: "bo_" }),
    linkedFriend: { id: ada.id, username: "ada", displayName: "A".repeat(64), avatarVersion: null },
  });
  expect(server.requests[0]?.body).toEqual({ ...form, deviceName: DEVICE_NAME });
  expect(host.loadToken()).not.toBeNull();
  await connected();
});

// A friend that doesn't fit is dropped without spoiling the account, but a user that doesn't fit
// fails it, and so does a 200 in place of a 201. Field errors that aren't text are dropped, and
// the "No." beside them isn't shown.
test.each<[number, unknown, unknown]>([
  [201, { token: "t", user: aUser(), linkedFriend: { id: "short" } }, { ok: true, user: aUser() }],
  [201, { token: "t", user: {} }, failure(OUR_FAULT)],
  [200, { token: "t", user: aUser() }, failure(OUR_FAULT)],
  [426, { error: "update_required", message: "Too old." }, failure("Too old.")],
  [503, { error: "paused" }, failure("Nimbro is paused.")],
  [
    409,
    { message: "No.", fields: { email: "Taken.", age: {} } },
    { ok: false, fields: { email: "Taken." } },
  ],
  [400, { message: "No." }, failure(OUR_FAULT)],
  [429, {}, failure("Too many sign-up attempts. Try again later.")],
  [403, { message: "Closed." }, failure("Closed.")],
])("a registration that meets %i with %j", async (status, body, result) => {
  const { server, auth } = await startSession();
  server.answer("*", status, body);
  // The strict comparison also fails on a key that is present but undefined, such as an empty
  // `linkedFriend`.
  expect(await auth.register(FORM)).toStrictEqual(result);
});
