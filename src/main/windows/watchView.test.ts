import { EventEmitter } from "node:events";
import { setImmediate } from "node:timers/promises";
import type { BrowserWindow } from "electron";
import { expect, test, vi } from "vitest";
import { newEvent } from "../../../dev/shell/api/offer";
import { WATCH_HOST_SCRIPT } from "./appFiles";
import { createWindow } from "./createWindow";
import { mainWindow } from "./mainWindow";
import { watchPlayerUrl } from "./watchView";

createWindow({ shouldHideOnClose: () => false, goodbyeFirst: () => false, watchShutdown() {} });
const window = mainWindow() as BrowserWindow;

/** The settings that the view ends up with; null when it is refused. */
function attach(request: object, preferences = {}) {
  const event = newEvent();
  window.webContents.emit("will-attach-webview", event, preferences, request);
  return event.defaultPrevented ? null : preferences;
}

test.each([
  [{ src: `${watchPlayerUrl}?site=kick#a`, partition: "" }, true],
  [{ src: watchPlayerUrl, partition: "watch-together" }, true],
  [{ src: watchPlayerUrl, partition: "persist:main" }, false],
  [{ src: `${watchPlayerUrl}/other` }, false],
  [{ src: "https://evil.test/watch/player" }, false],
  [{ src: "no address" }, false],
  [{}, false],
])("a view for %j is attached: %s", (request, expected) => {
  expect(attach(request) !== null).toBe(expected);
});

test("what the page asks for the view is overruled", () => {
  const wishes = { preload: "/evil.js", nodeIntegration: true, sandbox: false, webSecurity: false };
  expect(attach({ src: watchPlayerUrl }, wishes)).toMatchObject({
    preload: WATCH_HOST_SCRIPT,
    partition: "watch-together",
    nodeIntegration: false,
    sandbox: true,
    webSecurity: true,
  });
});

test("an attached view stays on the player page, opens nothing, reads no file and may only go full screen", async () => {
  const view = Object.assign(new EventEmitter(), {
    isDestroyed: () => false,
    stop: vi.fn(),
    setWindowOpenHandler: vi.fn(),
    session: Object.assign(new EventEmitter(), {
      webRequest: { onBeforeRequest: vi.fn() },
      setPermissionRequestHandler: vi.fn(),
      setPermissionCheckHandler: vi.fn(),
    }),
  });
  window.webContents.emit("did-attach-webview", newEvent(), view);

  function passes(name: string, url: string, isMainFrame = true) {
    const event = newEvent({ url, isMainFrame });
    view.emit(name, event);
    return !event.defaultPrevented;
  }
  expect(passes("will-navigate", `${watchPlayerUrl}?again`)).toBe(true);
  expect(passes("will-navigate", "https://evil.test/")).toBe(false);
  expect(passes("will-redirect", "https://evil.test/")).toBe(false);
  expect(passes("will-redirect", "https://player.test/", false)).toBe(true);

  passes("did-start-navigation", watchPlayerUrl);
  passes("did-start-navigation", "https://player.test/", false);
  passes("did-start-navigation", "https://evil.test/");
  await setImmediate();
  expect(view.stop).toHaveBeenCalledOnce();

  const answer = vi.fn();
  view.session.webRequest.onBeforeRequest.mock.lastCall?.[1]({ url: "file:///notes" }, answer);
  expect(answer).toHaveBeenCalledExactlyOnceWith({ cancel: true });

  expect(view.setWindowOpenHandler.mock.lastCall?.[0]()).toEqual({ action: "deny" });
  for (const permission of ["fullscreen", "media"]) {
    const answer = vi.fn();
    view.session.setPermissionRequestHandler.mock.lastCall?.[0](view, permission, answer);
    answer(view.session.setPermissionCheckHandler.mock.lastCall?.[0](view, permission));
    expect(answer.mock.calls).toEqual([
      [permission === "fullscreen"],
      [permission === "fullscreen"],
    ]);
  }
});
