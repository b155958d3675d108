import { fileURLToPath, pathToFileURL } from "node:url";
import type { WebFrameMain } from "electron";
import { readOrigin } from "../../../bridge/origin";
import { isWindows } from "../basics/platform";
import { APP_PAGE } from "./appFiles";
import { pageServer } from "./developmentRun";

export const APP_URL = pageServer ?? pathToFileURL(APP_PAGE).href;
/** Nothing from the web has it, wherever it is embedded. */
export const APP_ORIGIN = pageServer ?? "file://";

const comparable = (path: string, windows: boolean) => (windows ? path.toLowerCase() : path);

/**
 * The file that an address leads to, whatever its query and fragment. Paths are compared, not texts:
 * Node and the browser escape different characters, and disagree on a drive letter's case.
 */
function fileAt(address: string, windows: boolean): string | null {
  try {
    return comparable(fileURLToPath(address, { windows }), windows);
  } catch {
    return null;
  }
}

export const isAddressOf = (path: string, address: string, windows = isWindows): boolean =>
  fileAt(address, windows) === comparable(path, windows);

/** The folder's path ends in a separator. */
export const isAddressIn = (folder: string, address: string, windows = isWindows): boolean =>
  fileAt(address, windows)?.startsWith(comparable(folder, windows)) ?? false;

/** Whether an address is the app's own page: the only one that the host does anything for. */
export const isAppUrl = (address: string): boolean =>
  pageServer ? readOrigin(address) === pageServer : isAddressOf(APP_PAGE, address);

/** A frame that is gone comes as null, or as an object that throws when asked for its address. */
export const showsApp = (frame: WebFrameMain | null): boolean =>
  frame !== null && !frame.isDestroyed() && isAppUrl(frame.url);

export const fromApp = (message: { senderFrame: WebFrameMain | null }): boolean =>
  showsApp(message.senderFrame);
