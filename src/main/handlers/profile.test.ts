/*
 * Pins down the request that each profile operation makes, and the arguments that are refused
 * before any request. Many values sit right at a limit or just past it, so a change to a limit in
 * the handlers should fail here.
 */
import { test } from "vitest";
import {
  bytes,
  ID,
  ids,
  invalid,
  letters,
  startOperations,
  upload,
} from "../../../tests/host/operations";

test("each operation makes its request", async () => {
  const { expectSent } = await startOperations("profile");
  // Accepted edge values: an empty name, a bio of exactly 380 letters, null pronouns and a focus
  // that is no whole number.
  const changes = {
    displayName: "",
    bio: letters(380),
    pronouns: null,
    board: [{ kind: "playing" }],
    privacy: { board: "friends" },
    headerFocus: 99.5,
  };
  await expectSent([
    [["getMine", null], "GET /users/me/profile"],
    [["getMine", "friend"], "GET /users/me/profile?as=friend"],
    [["update", changes], "PATCH /users/me/profile", changes],
    [["setPhoto", bytes(4), "image/gif"], "PUT /users/me/avatar", upload("image/gif", 4)],
    [["removePhoto"], "DELETE /users/me/avatar"],
    [["setHeader", bytes(4), "image/webp"], "PUT /users/me/header", upload("image/webp", 4)],
    [["removeHeader"], "DELETE /users/me/header"],
    [["get", ID], `GET /users/${ID}/profile`],
    [["mutuals", ID], `GET /users/${ID}/mutuals`],
    [["activity", ID, "everyone"], `GET /users/${ID}/activity?as=everyone`],
    [["setNickname", ID, null], `PUT /users/${ID}/nickname`, { nickname: null }],
  ]);
});

test("arguments that fail their checks never reach the server", async () => {
  const { expectRefused } = await startOperations("profile");
  // An array that holds itself can't be written as JSON, so the board check has to refuse it and
  // not throw.
  const endless: unknown[] = [];
  endless.push(endless);
  // The board of one text is just too long: 7997 letters, two quotes and two brackets make 8001
  // characters of JSON, where 8000 are allowed. Seven tiles are one too many, and so are four
  // privacy choices. A displayName can't be null, and a nickname that is left out is not the same
  // as null.
  await expectRefused([
    ["getMine", "me"],
    ["update", {}],
    ["update", { bio: "", constructor: "" }],
    ["update", { displayName: null }],
    ["update", { bio: letters(381) }],
    ["update", { headerFocus: 100.5 }],
    ["update", { headerFocus: "50" }],
    ["update", { board: ids(7) }],
    ["update", { board: [letters(7997)] }],
    ["update", { board: endless }],
    ["update", { privacy: { a: 1, b: 1, c: 1, d: 1 } }],
    ["get", "me"],
    ["setNickname", ID],
  ]);
  // An empty picture gets the reason meant for the user, not the plain refusal.
  await expectRefused(
    [["setHeader", bytes(0), "image/png"]],
    invalid("Pictures can be up to 8 MB."),
  );
});
