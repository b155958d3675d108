/*
 * Keeps menu templates as they were given and lets a caller read them as an outline or choose an
 * item by name. Both ways name items through `nameOf`, so a name seen in the outline can be passed
 * to `choose`. The application's menu is shared through `menus`.
 */
import { app } from "./app";
import { inner } from "./offer";

export interface MenuItemOptions
  extends Pick<Electron.MenuItemConstructorOptions, "label" | "role" | "type" | "accelerator"> {
  click?: () => void;
  submenu?: MenuItemOptions[];
}

/** An item by its label, else its role; "-" for a separator; a submenu as its name and its items. */
export type MenuOutline = (string | [name: string, items: MenuOutline])[];

export const menus = { application: null as Menu | null };

export class Menu {
  static buildFromTemplate = (template: MenuItemOptions[]): Menu => new Menu(template);

  static setApplicationMenu(menu: Menu | null): void {
    menus.application = menu;
  }

  readonly [inner]: MenuItemOptions[];

  private constructor(template: MenuItemOptions[]) {
    this[inner] = template;
  }
}

const nameOf = (item: MenuItemOptions) => item.label ?? item.role ?? "-";

const outlineOf = (items: MenuItemOptions[]): MenuOutline =>
  items.map((item) => (item.submenu ? [nameOf(item), outlineOf(item.submenu)] : nameOf(item)));

export const outline = (menu: Menu | null): MenuOutline => outlineOf(menu?.[inner] ?? []);

/**
 * Lists a parent before the items of its submenu, at every depth. `choose` takes the first match,
 * so of two items with one name the earlier wins.
 */
const allOf = (items: MenuItemOptions[]): MenuItemOptions[] =>
  items.flatMap((item) => [item, ...allOf(item.submenu ?? [])]);

export function choose(menu: Menu | null, name: string): void {
  const item = allOf(menu?.[inner] ?? []).find((each) => nameOf(each) === name);
  if (!item) throw new Error(`The menu has no item "${name}"`);
  // The role goes before a `click` of the item's own, which is not called here.
  if (item.role === "quit") app.quit();
  else item.click?.();
}
