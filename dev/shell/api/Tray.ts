/*
 * Keeps tray icons in memory: a new icon joins `trayArea.icons`, its setters replace what it
 * holds, and `destroy` takes it out again.
 */
import { EventEmitter } from "node:events";
import type { Menu } from "./Menu";
import type { NativeImage, Picture } from "./nativeImage";
import { inner, type Offers } from "./offer";

/** Some desktops have no place for tray icons. */
export const trayArea = { exists: true, icons: new Set<Tray>() };

export class Tray
  extends EventEmitter<{ click: [] }>
  implements Offers<Electron.Tray, Tray, "setContextMenu">
{
  readonly [inner]: { picture: Picture; toolTip: string; menu: Menu | null };

  constructor(image: NativeImage) {
    super();
    // Thrown before the icon is added, so a failed construction leaves nothing in the area.
    if (!trayArea.exists) throw new Error("This desktop has no tray");
    this[inner] = { picture: image[inner], toolTip: "", menu: null };
    trayArea.icons.add(this);
  }

  setToolTip(toolTip: string): void {
    this[inner].toolTip = toolTip;
  }

  setContextMenu(menu: Menu | null): void {
    this[inner].menu = menu;
  }

  /**
   * Doing this twice is harmless, as the set ignores what it does not hold.
   */
  destroy(): void {
    trayArea.icons.delete(this);
  }
}
