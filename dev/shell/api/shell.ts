import { EventEmitter } from "node:events";
import { offer } from "./offer";

type Events = { opened: [url: string]; revealed: [path: string] };

/** The addresses that the app handed to other programs, and the files it showed in their folder. */
export const outside = Object.assign(new EventEmitter<Events>(), {
  opened: [] as string[],
  revealed: [] as string[],
});

export const shell = offer<Electron.Shell>()({
  async openExternal(url) {
    outside.opened.push(url);
    outside.emit("opened", url);
  },

  showItemInFolder(path) {
    outside.revealed.push(path);
    outside.emit("revealed", path);
  },
});
