// Shows one BrowserWindow in one Chromium page, and keeps that page in step with it.
import type { CDPSession, Page } from "playwright-core";
import { app } from "../api/app";
import { type BrowserWindow, windowList } from "../api/BrowserWindow";
import { nativeTheme } from "../api/nativeTheme";
import { inner } from "../api/offer";
import { capturing } from "../api/session";
import { askForWindow, losePage } from "../api/WebContents";
import type { Presence } from "../page/services";
import type { Chromium } from "./chromium";
import { keepDownload, noteDownloads } from "./downloads";
import { embeddedViews } from "./embeddedViews";
import { guard, guardWindows, settlePermissions } from "./guards";
import { windowServices } from "./hostServices";
import { type Line, openLine } from "./line";
import { holdRequests } from "./requests";
import { startScripts } from "./startScripts";

interface Tab {
  page: Page;
  cdp: CDPSession;
  windowId: number;
}

export function showWindow(window: BrowserWindow, browser: Chromium, platform: string): void {
  const contents = window.webContents;
  const { options, state } = window[inner];
  const {
    preload,
    webviewTag,
    additionalArguments: argv = [],
    backgroundThrottling: rests = true,
  } = options.webPreferences ?? {};
  const { headless } = browser;
  /** It comes and goes over the app's own windows and those of others. */
  const isOverlay = options.skipTaskbar === true;
  let size = { width: options.width ?? 800, height: options.height ?? 600 };
  let presence: Presence = { focused: false, hidden: false };
  let wasShown = false;
  let crashed = false;

  const line: Line = openLine((frame) => {
    if (headless) tellPresence();
    return windowServices(window, frame, views.services, (title) => line.tell("setTitle", title));
  });
  const views = embeddedViews({
    contents,
    platform,
    tell: (...event) => line.tell("viewEvent", ...event),
    onError: report,
  });

  /** A page that never rests counts as visible. */
  const tellPresence = () =>
    line.tell("setPresence", { ...presence, hidden: presence.hidden && rests });

  /** Work on a page that has gone meanwhile is no fault. */
  function report(error: unknown): void {
    if (!window.isDestroyed() && !crashed) console.warn("[shell]", error);
  }

  const resize = ({ cdp, windowId }: Tab) =>
    cdp.send("Browser.setContentsSize", { windowId, ...size });

  const paint = ({ page }: Tab) =>
    page.emulateMedia({ colorScheme: nativeTheme.shouldUseDarkColors ? "dark" : "light" });

  async function openTab(): Promise<Tab> {
    const page = await browser.newWindow();
    // The guard's session is the younger, and so hears first of a request: what it refuses, the host
    // is not asked about again.
    const requests = await browser.context.newCDPSession(page);
    const cdp = await browser.context.newCDPSession(page);
    const { windowId } = await cdp.send("Browser.getWindowForTarget");
    const opened = { page, cdp, windowId };

    page.on("crash", () => {
      crashed = true;
      views.endAll();
      if (!window.isDestroyed()) losePage(contents);
    });
    // Chromium asks nobody before it closes a window, and no tray would lead back to the app.
    page.on("close", async () => {
      if (window.isDestroyed() || (await tab) !== opened) return;
      window.destroy();
      if (!isOverlay) app.quit();
    });
    // A form can still open one.
    page.on("popup", (popup) => {
      askForWindow(contents, popup.url());
      popup.close().catch(report);
    });

    page.on("download", (download) => keepDownload(window, download).catch(report));

    views.follow(page);

    noteDownloads(cdp, contents);
    await cdp.send("Page.enable");
    const launch = { line: await line.address, platform, argv, headless };
    for (const script of startScripts(launch, { preload, webviewTag })) {
      await cdp.send("Page.addScriptToEvaluateOnNewDocument", script);
    }
    if (!headless) await cdp.send("Emulation.setFocusEmulationEnabled", { enabled: false });
    await Promise.all([
      guardWindows(page, (frame) => views.around(frame) ?? contents),
      guard(cdp, contents, report, (url) => settlePermissions(browser.cdp, contents, url)),
      holdRequests(requests, contents),
      resize(opened),
      paint(opened),
    ]);
    return opened;
  }

  let tab = openTab();
  let queue: Promise<unknown> = tab;

  /** One piece of work after the other, so that the last wish is the one that stays. */
  function onTab(work: (tab: Tab) => Promise<unknown>): Promise<void> {
    const done = queue.then(async () => void (await work(await tab))).catch(report);
    queue = done;
    return done;
  }

  /** A crashed page is dead for good: a new one takes its place under the same window. */
  async function replaceTab(dead: Tab): Promise<Tab> {
    const fresh = await openTab();
    dead.page.close().catch(report);
    return fresh;
  }

  contents[inner].view = {
    async load(url) {
      if (crashed) tab = tab.then(replaceTab);
      crashed = false;
      const { page } = await tab;
      await (page.url() === url ? page.reload() : page.goto(url));
    },
    send(channel, args) {
      if (!crashed) line.tell("receive", channel, args);
    },
    run: async (script) => (await tab).page.evaluate(script),
    stop: () => onTab(({ cdp }) => cdp.send("Page.stopLoading")),
    zoom: (factor) =>
      onTab(async ({ cdp }) => {
        // Chromium zooms all windows alike.
        if (isOverlay) return;
        const { zoom = 1 } = (await cdp.send("Page.getLayoutMetrics")).cssVisualViewport;
        if (zoom.toFixed(2) !== factor.toFixed(2)) await browser.setZoom(factor);
      }),
    resize(width, height) {
      size = { width, height };
      return onTab(resize);
    },
    // A page that crashes does not answer.
    crash: () => tab.then(({ cdp }) => cdp.send("Page.crash")).catch(() => {}),
  };

  /** Chromium can't hide a window: on a display, a hidden one is minimised. */
  async function place({ cdp, windowId, page }: Tab, before: Presence, now: Presence) {
    if (now.hidden !== before.hidden) {
      const windowState = now.hidden ? "minimized" : "normal";
      await cdp.send("Browser.setWindowBounds", { windowId, bounds: { windowState } });
    }
    if (now.focused && !before.focused) await page.bringToFront();
  }

  function follow(changed: BrowserWindow): void {
    if (changed !== window) return;
    // As in Electron, the page of a window that was never shown counts as visible.
    wasShown ||= state.visible;
    const before = presence;
    const hidden = state.minimized || ((wasShown || isOverlay) && !state.visible);
    const now = { focused: state.focused, hidden };
    if (now.focused === before.focused && now.hidden === before.hidden) return;
    presence = now;
    if (headless) tellPresence();
    else onTab((tab) => place(tab, before, now));
  }

  const repaint = () => onTab(paint);
  const endCapture = (sourceId: string) => line.tell("endCapture", sourceId);
  windowList.on("changed", follow);
  nativeTheme.on("updated", repaint);
  capturing.on("ended", endCapture);
  contents.once("destroyed", () => {
    windowList.off("changed", follow);
    nativeTheme.off("updated", repaint);
    capturing.off("ended", endCapture);
    views.endAll();
    line.close();
    tab.then(({ page }) => page.close()).catch(report);
  });
}
