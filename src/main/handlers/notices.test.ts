/*
 * Checks the requests for notices and the limits on a reply.
 */
import { test } from "vitest";
import { ID, letters, startOperations } from "../../../tests/host/operations";

test("a reply is measured as it was typed and sent trimmed", async () => {
  const { expectSent, expectRefused } = await startOperations("notices");
  await expectSent([
    [["list"], "GET /notices"],
    [["seen", ID], `POST /notices/${ID}/seen`],
    [["reply", ID, " Sorry. "], `POST /notices/${ID}/reply`, { body: "Sorry." }],
  ]);
  // The last reply has 1002 characters with its spaces. Trimmed first, it would have 1000 and
  // pass.
  await expectRefused([
    ["seen", "1"],
    ["reply", ID, "  "],
    ["reply", ID, ` ${letters(1000)} `],
  ]);
});
