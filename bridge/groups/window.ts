import { tell } from "../operation";

export const SCREEN_KINDS = ["login", "app"] as const;
export type ScreenKind = (typeof SCREEN_KINDS)[number];

/** The window around the calling page. */
export const window = {
  /** Windows only: colours the window buttons to suit the screen. */
  setTheme: tell<[screen: ScreenKind]>(),
  /** Windows only: two colours as "#rrggbb", which win over `setTheme` from then on. */
  setTitleBarColor: tell<[background: string, symbols: string]>(),
  /** Shows the window without taking the focus, and flashes it. */
  attention: tell<[]>(),
};
