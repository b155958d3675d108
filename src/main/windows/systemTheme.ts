import { nativeTheme } from "electron";
import { isDark, sendAppearance } from "../settings/appearance";
import { mainWindow } from "./mainWindow";
import { paintTitleBar } from "./titleBar";

/** What shows where the page has not drawn: before it loads, and while the window grows. */
export const backgroundColor = (): string => (isDark() ? "#1E1916" : "#FFFBF7");

export function followSystemTheme(): void {
  nativeTheme.on("updated", () => {
    sendAppearance();
    const window = mainWindow();
    if (!window) return;
    window.setBackgroundColor(backgroundColor());
    paintTitleBar(window);
  });
}
