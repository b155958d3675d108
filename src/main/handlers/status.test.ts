/*
 * Checks how status and activity sharing changes are cleaned before they are sent.
 */
import { test } from "vitest";
import { letters, startOperations } from "../../../tests/host/operations";

test("only the changes that count are sent", async () => {
  const { expectSent, expectRefused } = await startOperations("status");
  const patch = "PATCH /users/me/status";
  const put = "PUT /users/me/activity-sharing";
  const text = { statusText: null, statusClearAfter: "today", timeZone: "Europe/Oslo" };
  // The unknown mood is dropped and the status still sent. In sharing, a bad field is dropped as
  // well: hide 7 or share 1 goes, and the other field stays. The game name loses its extra spaces.
  await expectSent([
    [["get"], "GET /users/me/status"],
    [["set", {}], patch, {}],
    [["set", text], patch, text],
    [["set", { status: "away", mood: "fine" }], patch, { status: "away" }],
    [["activitySharing", { share: false, hide: 7 }], put, { share: false }],
    [["activitySharing", { share: 1, hide: " Star  Farm" }], put, { hide: "Star Farm" }],
  ]);
  // A blank game name leaves nothing to change, so the call is refused.
  await expectRefused([
    ["set", null],
    ["set", { status: "offline" }],
    ["set", { statusText: letters(201) }],
    ["set", { statusClearAfter: "2h" }],
    ["set", { timeZone: null }],
    ["activitySharing", { hide: "  " }],
    ["activitySharing"],
  ]);
});
