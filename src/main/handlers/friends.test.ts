/*
 * Pins the method, path and body that each friends operation sends, then the arguments that must
 * be refused before a request is made.
 */
import { test } from "vitest";
import { ID, letters, startOperations } from "../../../tests/host/operations";

const CODE = "mira-Ab3dE9";

test("each operation makes its request", async () => {
  // One answer serves all the requests: `results` is there for the search and `status` for a
  // friend request.
  const { expectSent } = await startOperations("friends", { results: [], status: "accepted" });
  await expectSent([
    [["list"], "GET /friends"],
    [["setOnlineAlert", ID, false], `PUT /friends/${ID}/online-alert`, { on: false }],
    [["myLink"], "GET /friends/link"],
    [["resetLink"], "POST /friends/link/reset", {}],
    [["previewLink", CODE], `GET /friends/link/${CODE}`],
    [["acceptLink", CODE], `POST /friends/link/${CODE}/accept`, {}],
    [["sendRequest", "theo"], "POST /friends/requests", { username: "theo" }],
    [["accept", ID], `POST /friends/requests/${ID}/accept`],
    [["removeRequest", ID], `DELETE /friends/requests/${ID}`],
    [["remove", ID], `DELETE /friends/${ID}`],
    [["block", ID], `POST /blocks/${ID}`],
    [["unblock", ID], `DELETE /blocks/${ID}`],
    [["invite", "a@b.test"], "POST /friends/invite", { email: "a@b.test" }],
  ]);
  // The spaces around the query are kept and encoded, and "&" becomes "%26", so it cannot begin
  // another parameter.
  await expectSent([[["search", " zoë& "], "GET /users/search?q=%20zo%C3%AB%26%20"]], []);
});

test("arguments that fail their checks never reach the server", async () => {
  const { expectRefused } = await startOperations("friends");
  // The lengths are each one over their limit: 33, 41 and 321 against 32, 40 and 320. "link" is no
  // user id, though it would form the path of another route. The two codes fail for a part that is
  // one character short and for a capital first letter.
  await expectRefused([
    ["search", ""],
    ["search", letters(33)],
    ["sendRequest", letters(41)],
    ["remove", "link"],
    ["setOnlineAlert", ID],
    ["invite", letters(321)],
    ["previewLink", "mira-Ab3dE"],
    ["acceptLink", "Mira-Ab3dE9"],
  ]);
});
