import { EventEmitter } from "node:events";
import { onTestFinished, vi } from "vitest";
import type { CardView } from "../../bridge/records/CardView";
import { type Platform, startDesktop } from "./desktop";

export interface Install {
  platform?: Platform;
  installed?: boolean;
  feed?: string;
  files?: Record<string, unknown>;
}

/** An update client that does nothing by itself: the test answers for the feed. */
function aClient() {
  let answer: (found: unknown) => void = () => {};
  const client = Object.assign(new EventEmitter(), {
    setFeedURL: vi.fn(),
    quitAndInstall: vi.fn(),
    checkForUpdates: vi.fn(() => new Promise((resolve) => (answer = resolve))),
  });
  const feed = {
    hasNothing: () => answer({ isUpdateAvailable: false }),
    offers(version: string) {
      client.emit("update-available", { version });
      answer({ isUpdateAvailable: true });
    },
    progresses: (progress: object) => client.emit("download-progress", progress),
    delivers: (version: string) => client.emit("update-downloaded", { version }),
    fails: () => client.emit("error", new Error("The line dropped")),
  };
  return { client, feed };
}

/** A fresh host with its updates set up, on a clock that moves only by `pass`. */
export async function startInstalled(install: Install = {}) {
  const { platform = "win32", installed = true, feed: address = "https://feed.example" } = install;
  const { client, feed } = aClient();
  vi.doMock("electron-updater", () => ({ default: { autoUpdater: client } }));
  vi.stubEnv("NIMBRO_UPDATE_FEED", address);
  const desktop = await startDesktop(platform, install.files);
  const { app } = await import("electron");
  const { WebContents } = await import("../../dev/shell/api/WebContents");
  const autoUpdates = await import("../../src/main/updates/autoUpdates");

  vi.useFakeTimers();
  onTestFinished(() => {
    vi.useRealTimers();
    vi.unstubAllEnvs();
  });
  vi.spyOn(console, "error").mockImplementation(() => {});
  const views: CardView[] = [];
  vi.spyOn(WebContents.prototype, "executeJavaScript").mockImplementation(async (script) => {
    views.push(JSON.parse(script.slice(script.indexOf("{"), -1)));
  });

  const mark = { quitting: false };
  Object.assign(app, { isPackaged: installed });
  autoUpdates.setUpUpdates({
    markQuitting: () => Object.assign(mark, { quitting: true }),
    unmarkQuitting: () => Object.assign(mark, { quitting: false }),
  });
  return { ...desktop, ...autoUpdates, app, client, feed, mark, views };
}

export const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
