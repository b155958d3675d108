/*
 * Matches the handle of the last game window against the windows that Electron can capture, and
 * passes the id of the one found on to the call, or a problem to the overlay.
 */
import { desktopCapturer } from "electron";
import { getSessionToken } from "../../session/token";
import { commandCall } from "./call";
import { lastGameWindow } from "./overGame";
import { tellOverlay } from "./window";

/** Asks the main window to share the game's window in its call. */
export async function shareGame(): Promise<void> {
  const handle = lastGameWindow();
  // Kept to compare after the wait: a list that arrives once the session has changed is dropped
  // without a word.
  const token = getSessionToken();
  if (!handle) return;
  try {
    // With no size, Electron spends no time on drawing thumbnails.
    const thumbnailSize = { width: 0, height: 0 };
    const sources = await desktopCapturer.getSources({ types: ["window"], thumbnailSize });
    if (getSessionToken() !== token) return;
    // "window:<handle>:<more>"
    const source = sources.find(({ id }) => id.split(":")[1] === String(handle));
    if (source) commandCall({ cmd: "share-game", sourceId: source.id });
    else tellOverlay("onProblem", "Couldn't find the game's window to share.");
  } catch (error) {
    console.error("[overlay] sharing the game failed", error);
    tellOverlay("onProblem", "Couldn't share the game.");
  }
}
