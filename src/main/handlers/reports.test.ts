/*
 * Checks which reports are sent on and which are refused.
 */
import { test } from "vitest";
import { ID, letters, OTHER_ID, startOperations } from "../../../tests/host/operations";

test("a report needs a reason, and a message or a person", async () => {
  const { expectSent, expectRefused } = await startOperations("reports");
  const ofMessage = { messageId: ID, conversationId: OTHER_ID, reason: "other" };
  // Details of exactly 1000 letters are still allowed; 1001 are refused below.
  const ofPerson = { userId: ID, reason: "spam", details: letters(1000), block: true };
  await expectSent([
    [["send", { ...ofMessage, details: undefined }], "POST /reports", ofMessage],
    [["send", ofPerson], "POST /reports", ofPerson],
  ]);
  // A conversation alone is no target for a report. A messageId of null spoils a report even if
  // its userId is good.
  await expectRefused([
    ["send", { conversationId: ID, reason: "spam" }],
    ["send", { userId: ID }],
    ["send", { ...ofPerson, reason: "rude" }],
    ["send", { ...ofPerson, urgent: true }],
    ["send", { ...ofPerson, details: letters(1001) }],
    ["send", { ...ofPerson, messageId: null }],
  ]);
});
