/*
 * Checks the two settings requests and that a bad change sends nothing.
 */
import { test } from "vitest";
import { startOperations } from "../../../tests/host/operations";

test("one bad key or value refuses all the changes", async () => {
  const { expectSent, expectRefused } = await startOperations("settings");
  const changes = { showGlows: false, friendRequests: "nobody", onlineAlertsMode: "selected" };
  await expectSent([
    [["get"], "GET /users/me/settings"],
    [["set", changes], "PATCH /users/me/settings", changes],
  ]);
  // A key set to undefined is refused, and so is toString, a name that plain objects inherit. One
  // bad key also stops the good showTyping beside it.
  await expectRefused([
    ["set", {}],
    ["set", { showTyping: undefined }],
    ["set", { showTyping: true, toString: true }],
    ["set", { showTyping: "yes" }],
    ["set", { friendRequests: "friends" }],
  ]);
});
