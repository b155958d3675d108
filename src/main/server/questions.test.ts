/*
 * Puts the three questions of the forms to a test server, first with good answers and then with
 * ones that must all become null.
 */
import { expect, test } from "vitest";
import { startSession } from "../../../tests/host/session";

test("the forms get their answers, and a name can't break out of its query", async () => {
  const { server, ada, auth } = await startSession();
  ada.displayName = "A".repeat(65);

  // Left as they are, "&" would start another field and "#" would cut the address off. The lone
  // surrogate, on which `encodeURIComponent` throws, goes out as U+FFFD.
  expect(await auth.checkUsername("a&b#\uD83D")).toEqual({
    available: false,
    reason: expect.any(String),
  });
  expect(server.requests[0]?.path).toBe("/auth/username-available?username=a%26b%23%EF%BF%BD");
  expect(await auth.signupMode()).toBe("open");
  expect(await auth.friendLinkInfo(ada.friendLink)).toEqual({
    displayName: "A".repeat(64),
    username: "ada",
  });
});

// The first row has a good status with values that don't fit, the second has good values with a
// failing status.
test.each([
  [200, { available: "yes", mode: "ajar", displayName: "Ada" }],
  [500, { available: true, mode: "open", displayName: "Ada", username: "ada" }],
])("%i with %j is no answer", async (status, body) => {
  const { server, auth } = await startSession();
  server.answer("*", status, body);
  const answers = [auth.checkUsername("bo"), auth.signupMode(), auth.friendLinkInfo("ada-123456")];
  expect(await Promise.all(answers)).toEqual([null, null, null]);
});
