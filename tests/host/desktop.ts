import { mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { onTestFinished, vi } from "vitest";
import { makeNimbro } from "../../bridge/pageSide";
// Compiled here once, so that the first test does not spend its time on it.
import "../../src/main/handlers/register";

export type Platform = "win32" | "darwin" | "linux";

/** The smallest of pictures, as a page hands one over. */
export const PNG =
  "data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR4nGNgAAAAAgABSK+kcQAAAABJRU5ErkJggg==";

/** Lets a test send what the contract's types forbid, as any page could. */
export const unchecked = (value: unknown) => value as never;

/**
 * A fresh host on a system of this kind, with somebody signed in and one window, and the `nimbro` of
 * that window's page.
 */
export async function startDesktop(platform: Platform, files: Record<string, unknown> = {}) {
  const folder = mkdtempSync(join(tmpdir(), "nimbro-desktop-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  for (const [name, content] of Object.entries(files)) {
    writeFileSync(join(folder, name), JSON.stringify(content));
  }

  vi.resetModules();
  // The address of a file would be read by the rules of a system that this machine may not be.
  vi.stubEnv("NIMBRO_PAGE_SERVER", "http://localhost:5173");
  vi.doMock("../../src/main/basics/platform", () => ({
    isMac: platform === "darwin",
    isWindows: platform === "win32",
  }));
  const { BrowserWindow } = await import("electron");
  const { system } = await import("../../dev/shell/system");
  const { registerIpcHandlers } = await import("../../src/main/handlers/register");
  const { thenGoLive } = await import("../../src/main/realtime/goLive");
  const { APP_URL } = await import("../../src/main/windows/appPage");
  const { setMainWindow } = await import("../../src/main/windows/mainWindow");
  const { resumeSession } = await import("../../src/main/session/token");
  system.setDataFolder(folder);
  system.becomeReady();
  registerIpcHandlers({ thenGoLive });
  setMainWindow(new BrowserWindow());
  resumeSession("token", "me");

  const page = { url: APP_URL };
  const nimbro = makeNimbro(
    {
      invoke: (channel, ...args) => system.ask(page, channel, ...args),
      send: (channel, ...args) => system.tell(page, channel, ...args),
      listen: () => () => {},
    },
    { platform, argv: [] },
  );
  const stored = (name: string): unknown => JSON.parse(readFileSync(join(folder, name), "utf8"));
  return { system, nimbro, stored };
}
