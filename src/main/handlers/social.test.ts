/*
 * Checks the request of each social operation and the arguments that send none.
 */
import { test } from "vitest";
import { ids, startOperations } from "../../../tests/host/operations";

test("each operation makes its request, or none with a bad argument", async () => {
  const { expectSent, expectRefused } = await startOperations("social");
  await expectSent([
    [["get"], "GET /social"],
    [["hang", null], "POST /social/hang", {}],
    [["hang", ids(500)], "POST /social/hang", { userIds: ids(500) }],
    [["stopHang"], "DELETE /social/hang"],
    [["shareBirthday", false], "PUT /social/birthday", { share: false }],
    [["year"], "GET /social/year"],
  ]);
  // A missing list is not the same as null, an empty one is refused, and 501 ids are one too many.
  // The number 0 doesn't pass for false.
  await expectRefused([["hang"], ["hang", []], ["hang", ids(501)], ["shareBirthday", 0]]);
});
