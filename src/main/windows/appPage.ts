import { fileURLToPath, pathToFileURL } from "node:url";
import type { WebFrameMain } from "electron";
import { readOrigin } from "../../../bridge/origin";
import { isWindows } from "../basics/platform";
import { APP_PAGE } from "./appFiles";
import { pageServer } from "./developmentRun";

export const APP_URL = pageServer ?? pathToFileURL(APP_PAGE).href;

/**
 * Whether an address leads to this file, whatever its query and fragment. Paths are compared, not
 * texts: Node and the browser escape different characters, and disagree on a drive letter's case.
 */
export function isAddressOf(path: string, address: string, windows = isWindows): boolean {
  try {
    const named = fileURLToPath(address, { windows });
    return windows ? named.toLowerCase() === path.toLowerCase() : named === path;
  } catch {
    return false;
  }
}

/** Whether an address is the app's own page: the only one that the host does anything for. */
export const isAppUrl = (address: string): boolean =>
  pageServer ? readOrigin(address) === pageServer : isAddressOf(APP_PAGE, address);

/** A frame that is gone comes as null, or as an object that throws when asked for its address. */
export const showsApp = (frame: WebFrameMain | null): boolean =>
  frame !== null && !frame.isDestroyed() && isAppUrl(frame.url);

export const fromApp = (message: { senderFrame: WebFrameMain | null }): boolean =>
  showsApp(message.senderFrame);
