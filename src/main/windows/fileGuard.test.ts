import { expect, test, vi } from "vitest";

const PAGE_SERVER = "http://localhost:5173";
const PLAYER = "https://player.example";

test.each([
  ["a text of the app's page", "", "blob:null/1", "file://", true],
  ["one of a page that comes from a server", PAGE_SERVER, "blob:1", PAGE_SERVER, true],
  ["a video that plays in a chat", "", "nimbro-media://attachments/1/2/video", "file://", true],
  ["a text of an embedded player", "", `blob:${PLAYER}/1`, PLAYER, false],
  ["one of a frame without an origin", "", "blob:null/1", "null", false],
  ["a link's file", "", `${PLAYER}/prize.zip`, "file://", false],
])("whether %s can be saved as a download", async (_, pageServer, url, origin, isSaved) => {
  vi.resetModules();
  vi.stubEnv("NIMBRO_PAGE_SERVER", pageServer);
  const { BrowserWindow } = await import("electron");
  const { system } = await import("../../../dev/shell/system");
  const { guardFiles } = await import("./fileGuard");
  guardFiles();
  new BrowserWindow();
  expect(system.mayDownload(url, origin)).toBe(isSaved);
});
