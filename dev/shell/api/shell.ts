import { EventEmitter } from "node:events";
import { offer } from "./offer";

/** The addresses that the app handed to other programs. */
export const outside = Object.assign(new EventEmitter<{ opened: [url: string] }>(), {
  opened: [] as string[],
});

export const shell = offer<Electron.Shell>()({
  async openExternal(url) {
    outside.opened.push(url);
    outside.emit("opened", url);
  },
});
