/*
 * Keeps the dock's badge text and menu in memory, where a later call replaces the earlier value.
 */
import type { Menu } from "./Menu";
import { inner, type Offers } from "./offer";

export class Dock implements Offers<Electron.Dock, Dock, "setMenu"> {
  readonly [inner] = { badge: "", menu: null as Menu | null };

  setBadge(text: string): void {
    this[inner].badge = text;
  }

  setMenu(menu: Menu): void {
    this[inner].menu = menu;
  }
}
