import { test } from "vitest";
import { ID, letters, startOperations } from "../../../tests/host/operations";

test("the list holds only what passes the checks", async () => {
  const notice = { id: ID, kind: "info", body: "Hi", createdAt: "", allowReply: true };
  const { server, expectSent } = await startOperations("notices", {
    notices: [null, { body: "No id" }, { ...notice, secret: 1 }],
    announcement: { id: ID },
  });
  await expectSent([[["list"], "GET /notices"]], { notices: [notice], announcement: null });

  server.answer("*", 200, { notices: { 0: notice } });
  await expectSent([[["list"], "GET /notices"]], { notices: [], announcement: null });
});

test("a reply is measured as it was typed and sent trimmed", async () => {
  const { expectSent, expectRefused } = await startOperations("notices");
  await expectSent(
    [
      [["seen", ID], `POST /notices/${ID}/seen`],
      [["reply", ID, " Sorry. "], `POST /notices/${ID}/reply`, { body: "Sorry." }],
    ],
    null,
  );
  await expectRefused([
    ["seen", "1"],
    ["reply", ID, "  "],
    ["reply", ID, ` ${letters(1000)} `],
  ]);
});
