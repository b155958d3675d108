/*
 * Follows a sign-in by QR code from the ticket to the live connection, then feeds single replies
 * to `qrStart` and `qrPoll` to see what they make of them.
 */
import { expect, test } from "vitest";
import { startSession } from "../../../tests/host/session";
import { aUser } from "../../../tests/records";

// A ticket asked for without a choice ends in a stored token, just as a choice of true would.
test.each([
  [undefined, true],
  [false, false],
])("a phone signs in by a ticket asked for with %s (stored: %s)", async (choice, stored) => {
  const { server, ada, host, auth, connected } = await startSession();
  const ticket = await auth.qrStart(choice);
  if (!ticket.ok) throw new Error(ticket.message);
  const poll = () => auth.qrPoll(ticket.data.id, ticket.data.secret);

  expect(await poll()).toEqual({ state: "waiting" });
  const phone = server.scanQrCode(ada);
  expect(await poll()).toMatchObject({ state: "scanned", by: { id: ada.id } });
  phone.approve();
  expect(await poll()).toEqual({ state: "signed-in", user: server.userOf(ada) });
  expect(host.loadToken() !== null).toBe(stored);
  // The connection comes up in both cases, so a session whose token isn't stored still works while
  // the app runs.
  await connected();
});

// An empty secret spoils the whole ticket even with a 200. Of the two refusals only the required
// update reaches the pages; the pause leaves no event.
test.each([
  [200, { id: "id", secret: "", url: "url" }, []],
  [426, { error: "update_required" }, ["app:update-required"]],
  [503, { error: "paused" }, []],
])("%i with %j gives no ticket", async (status, body, told) => {
  const { server, auth, events } = await startSession();
  server.answer("*", status, body);
  expect(await auth.qrStart()).toEqual({
    ok: false,
    error: "invalid",
    message: "Couldn't make a QR code right now. Try again in a moment.",
  });
  expect(events.map(({ type }) => type)).toEqual(told);
});

// A token and a user in a 410 sign nobody in, and the state still counts. "scanned" without the
// person who scanned is an error.
test.each([
  [410, { state: "declined", token: "t", user: aUser() }, { state: "declined" }],
  [200, { state: "scanned" }, { state: "error", message: "Something went wrong. Try again." }],
  [429, { message: "Slow down." }, { state: "error", message: "Slow down." }],
])("a poll that meets %i with %j answers %j", async (status, body, state) => {
  const { server, auth } = await startSession();
  server.answer("*", status, body);
  expect(await auth.qrPoll("q".repeat(22), "secret")).toEqual(state);
});
