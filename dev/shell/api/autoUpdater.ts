import { EventEmitter } from "node:events";

/** Electron's own updater stays idle. The update client borrows it to say that it is about to quit. */
export const autoUpdater = new EventEmitter<{ "before-quit-for-update": [] }>();
