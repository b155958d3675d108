// Puts the host's answers about navigation, windows and permissions in force in a Chromium page.
import type { CDPSession, Frame, Page } from "playwright-core";
import { inner } from "../api/offer";
import { checkPermission, type Permission } from "../api/session";
import { askForWindow, mayNavigate, startLoading, type WebContents } from "../api/WebContents";
import { noWindows } from "../page/noWindows";

/**
 * Where an embedded view begins: an empty page of the view's own site, since only a frame that shows one
 * has a session to work with.
 */
export const ENTRANCE = "/.webview/";

const isEntrance = (url: string) => URL.parse(url)?.pathname.startsWith(ENTRANCE) === true;

/** Chromium's name for each, and Electron's. */
const PERMISSIONS: [string, Permission][] = [
  ["camera", "media"],
  ["microphone", "media"],
  ["clipboard-read", "clipboard-read"],
  ["clipboard-write", "clipboard-sanitized-write"],
  ["geolocation", "geolocation"],
  ["idle-detection", "idle-detection"],
  ["midi", "midi"],
  ["notifications", "notifications"],
];

/** Chromium lets nobody answer its prompts, so each page's answers are set before it loads. */
export const settlePermissions = (cdp: CDPSession, page: WebContents, url: string) =>
  Promise.all(
    PERMISSIONS.map(([name, permission]) =>
      cdp.send("Browser.setPermission", {
        permission: { name },
        setting: checkPermission(page, url, permission) ? "granted" : "denied",
      }),
    ),
  );

const ASK = "askForWindow";

/** Of all frames of a page: `contentsOf` tells whom each belongs to. */
export async function guardWindows(
  page: Page,
  contentsOf: (frame: Frame) => WebContents,
): Promise<void> {
  await page.exposeBinding(ASK, ({ frame }, url: string) => askForWindow(contentsOf(frame), url));
  // `__name` is a helper that tsx writes into functions.
  await page.addInitScript(`{ const __name = (named) => named; (${noWindows})("${ASK}"); }`);
}

/**
 * Holds each document of the top frame back until the host has had its say, and until `prepare` is done.
 */
export async function guard(
  cdp: CDPSession,
  page: WebContents,
  onError: (error: unknown) => void,
  prepare?: (url: string) => Promise<unknown>,
): Promise<void> {
  const top = (await cdp.send("Page.getFrameTree")).frameTree.frame.id;

  async function admits(url: string, redirect: boolean): Promise<boolean> {
    const { loading, url: wanted } = page[inner];
    const isHostsOwn = loading && URL.parse(wanted)?.href === url;
    if (!isHostsOwn) {
      if (!mayNavigate(page, url, { redirect })) return false;
      startLoading(page, url);
    }
    await prepare?.(url);
    return true;
  }

  cdp.on("Fetch.requestPaused", async ({ requestId, request, frameId, redirectedRequestId }) => {
    const url = request.url + (request.urlFragment ?? "");
    try {
      if (frameId !== top && isEntrance(url)) {
        await cdp.send("Fetch.fulfillRequest", { requestId, responseCode: 200 });
      } else if (frameId !== top || (await admits(url, redirectedRequestId !== undefined))) {
        await cdp.send("Fetch.continueRequest", { requestId });
      } else {
        // The one failure that leaves the present page where it is.
        await cdp.send("Fetch.failRequest", { requestId, errorReason: "Aborted" });
      }
    } catch (error) {
      onError(error);
    }
  });
  await cdp.send("Fetch.enable", { patterns: [{ resourceType: "Document" }] });
}
