/*
 * Save dialogs without a picture: each call files its question in a set, announces it, and leaves
 * the caller's promise pending until somebody answers. The answer takes the question out of the
 * set and settles the promise.
 */
import { EventEmitter } from "node:events";
import type { BrowserWindow } from "./BrowserWindow";

type Options = Pick<Electron.SaveDialogOptions, "defaultPath">;

export interface SaveDialog {
  /** Null for one that stands free. */
  windowId: number | null;
  suggested: string;
  /** Null cancels. */
  answer(path: string | null): void;
}

/** The dialogs that wait for an answer, oldest first. */
export const saveDialogs = Object.assign(new EventEmitter<{ opened: [dialog: SaveDialog] }>(), {
  open: new Set<SaveDialog>(),
});

export const dialog = {
  showSaveDialog: (...args: [Options] | [BrowserWindow, Options]) =>
    new Promise<Electron.SaveDialogReturnValue>((resolve) => {
      const [window, { defaultPath = "" }] = args.length === 2 ? args : [null, args[0]];
      const opened: SaveDialog = {
        windowId: window?.id ?? null,
        suggested: defaultPath,
        answer(path) {
          saveDialogs.open.delete(opened);
          resolve({ canceled: path === null, filePath: path ?? "" });
        },
      };
      // Filed before it is announced: a listener that answers within the event would otherwise
      // leave an answered dialog in the set.
      saveDialogs.open.add(opened);
      saveDialogs.emit("opened", opened);
    }),
} satisfies { [Name in keyof Electron.Dialog]?: unknown };
