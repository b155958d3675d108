// Runs before the player page of a watch view: its only way back to the page that embeds it.
import { contextBridge, ipcRenderer } from "electron";

contextBridge.exposeInMainWorld("nimbroHost", {
  post(message: unknown): void {
    if (typeof message !== "object" || message === null) return;
    try {
      // Through JSON, so that only plain data passes.
      ipcRenderer.sendToHost("watch", JSON.parse(JSON.stringify(message)));
    } catch {
      // What can't be written out is dropped.
    }
  },
});
