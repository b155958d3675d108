/*
 * Lets a page change the title bar or ask for attention. The title bar calls act only if the
 * sender is the main window's page; `attention` works for whichever window holds the sender. Calls
 * that fail a check are dropped silently.
 */
import { BrowserWindow } from "electron";
import { isOneOf, isTextLike } from "../../../bridge/checks";
import { SCREEN_KINDS, type window as windowGroup } from "../../../bridge/groups/window";
import { mainWindow } from "../windows/mainWindow";
import { setTitleBarColor, setTitleBarScreen } from "../windows/titleBar";
import { type HostSide, withSender } from "./frame";

/**
 * Six digits exactly, so `#abc` and forms with an alpha part fail.
 */
const HEX = /^#[0-9a-f]{6}$/i;

// Only the main window has a title bar.
export const windowHandlers: HostSide<typeof windowGroup> = {
  setTheme: withSender((sender, screen) => {
    const window = mainWindow();
    if (window?.webContents === sender && isOneOf(screen, SCREEN_KINDS)) {
      setTitleBarScreen(window, screen);
    }
  }),

  setTitleBarColor: withSender((sender, background, symbols) => {
    const window = mainWindow();
    if (window?.webContents === sender && isTextLike(background, HEX) && isTextLike(symbols, HEX)) {
      setTitleBarColor(window, background, symbols);
    }
  }),

  attention: withSender((sender) => {
    const window = BrowserWindow.fromWebContents(sender);
    if (!window) return;
    // `showInactive` leaves the focus where it is, so a window just shown goes on to flash.
    if (!window.isVisible()) window.showInactive();
    if (!window.isFocused()) window.flashFrame(true);
  }),
};
