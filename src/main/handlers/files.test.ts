/*
 * Saves attachments through the real handler, with a test server for the download and a scripted
 * answer to the save dialog. `start` signs in and makes an empty downloads folder, which later
 * shows what was written. `saveTo` plays a whole save with a chosen name, while `save` alone is
 * for calls that must settle without a dialog.
 */
import { randomUUID } from "node:crypto";
import { mkdirSync, readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test, vi } from "vitest";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { startSession } from "../../../tests/host/session";

// Vitest lifts this above the imports, so the session loads with Windows as its platform on
// whatever machine runs the test.
vi.mock("../basics/platform", () => ({ isMac: false, isWindows: true }));

const [CHAT, ID] = [randomUUID(), randomUUID()];
const DOWNLOAD = "GET /conversations/:chat/attachments/:id/:variant";

async function start() {
  const session = await startSession();
  const { filesHandlers } = await import("./files");
  const page = new session.electron.BrowserWindow().webContents;
  const folder = join(session.dataFolder, "downloads");
  mkdirSync(folder);
  const token = session.signIn();

  const save = (...args: unknown[]) => filesHandlers.save.call(page, ...args);
  // The save is not awaited before the dialog is answered, since it cannot finish until then. A
  // `null` name stays `null` through the `&&` and means that the dialog was cancelled.
  function saveTo(name: string | null) {
    const saving = save(CHAT, ID, "image", "moth.png");
    session.system.answerSaveDialog(name && join(folder, name));
    return saving;
  }
  return { ...session, token, folder, save, saveTo };
}

test("a picture is saved in full size, and marked as coming from the internet", async () => {
  const { server, token, folder, saveTo } = await start();
  server.answer(DOWNLOAD, 200, Buffer.from("moth"));
  // The handler suggested "moth.png"; the path chosen in the dialog is the one that counts.
  const path = join(folder, "moth.webp");

  expect(await saveTo("moth.webp")).toEqual({ ok: true, data: { path } });
  // On Windows the second path is a stream of the picture. On other systems it is an ordinary file
  // with a colon in its name, so the same read works.
  expect([path, `${path}:Zone.Identifier`].map((file) => readFileSync(file, "utf8"))).toEqual([
    "moth",
    "[ZoneTransfer]\r\nZoneId=3\r\nHostUrl=about:internet\r\n",
  ]);
  // The kind "image" is asked for as the variant "full", with the session's token.
  expect(server.requests).toMatchObject([
    {
      path: `/conversations/${CHAT}/attachments/${ID}/full`,
      headers: { authorization: `Bearer ${token}` },
    },
  ]);
});

// The third size is 31,457,281 bytes, one more than 30 MiB. In the last row the download succeeds,
// but the folder "missing" does not exist.
test.each([
  [401, 1, "a", "unauthorized", "Please log in again."],
  [500, 1, "a", "not_found", "That file is no longer available."],
  [200, 30 * 1024 * 1024 + 1, "a", "server_error", "That file couldn't be saved."],
  [200, 1, "missing/a", "server_error", "Couldn't save there. Try another folder."],
])("%i with %i bytes, to %s, leaves no file", async (status, size, name, error, message) => {
  const { server, host, token, folder, saveTo } = await start();
  server.answer(DOWNLOAD, status, new Uint8Array(size));
  expect(await saveTo(name)).toEqual({ ok: false, error, message });
  expect(readdirSync(folder)).toEqual([]);
  // A 401 also ends the session on this side; the other failures leave the token in place.
  expect(host.getSessionToken()).toBe(status === 401 ? null : token);
});

test("nothing is downloaded for bad arguments, a cancel, or without network or session", async () => {
  const { server, host, system, save, saveTo } = await start();
  // The refusals are compared without `await`: bad arguments return `REFUSED` itself, not a
  // promise. The last name is one character over the limit of 1000.
  expect([
    save("..", ID, "file", "a"),
    save(CHAT, "..", "file", "a"),
    save(CHAT, ID, "video", "a"),
    save(CHAT, ID, "file", "a".repeat(1001)),
  ]).toEqual(Array(4).fill(REFUSED));
  expect(await saveTo(null)).toEqual({ ok: true, data: null });
  server.cutOff();
  expect(await saveTo("a")).toMatchObject({ error: "unreachable" });
  // The session ends last, because without one the answer would be "unauthorized" and the lost
  // network would not be seen.
  host.endSessionLocally();
  expect(await save(CHAT, ID, "file", "a")).toMatchObject({ error: "unauthorized" });
  expect([server.requests, system.saveDialogs()]).toEqual([[], []]);
});
