/*
 * Drives the window handlers against a simulated desktop and reads back what its windows look
 * like. A handler takes the page as `this`, so the tests use `call` to choose who is asking.
 * `shown` looks at the first window in the list, which is the one from `openWindow`, and the
 * clean-up after each test keeps that true for the next.
 */
import { BrowserWindow } from "electron";
import { afterEach, expect, test, vi } from "vitest";
import { system } from "../../../dev/shell/system";
import { setMainWindow } from "../windows/mainWindow";
import { followSystemTheme } from "../windows/systemTheme";
import { titleBarOptions } from "../windows/titleBar";
import { windowHandlers } from "./window";

vi.mock("../basics/platform", () => ({ isMac: false, isWindows: true }));

const { setTheme, setTitleBarColor, attention } = windowHandlers;
const shown = () => system.windows()[0];
const look = (color: string, symbolColor: string) => ({ color, symbolColor, height: 40 });

function openWindow() {
  const window = new BrowserWindow({ show: false, ...titleBarOptions() });
  setMainWindow(window);
  return window.webContents;
}

followSystemTheme();

afterEach(() => {
  system.setDark(false);
  for (const window of BrowserWindow.getAllWindows()) window.destroy();
});

test("the title bar follows screen and theme, until the page sends colours of its own", () => {
  const page = openWindow();
  expect(shown()?.titleBar).toEqual(look("#FFFBF7", "#24170F"));
  setTheme.call(page, "app");
  expect(shown()?.titleBar).toEqual(look("#FFFFFF", "#4A372B"));
  system.setDark(true);
  expect(shown()).toMatchObject({ background: "#1E1916", titleBar: look("#1E1916", "#D9C8BC") });

  // From here the title bar keeps the page's colours, while the window background still turns
  // light with the system.
  setTitleBarColor.call(page, "#abcdef", "#012ABC");
  setTheme.call(page, "login");
  system.setDark(false);
  expect(shown()).toMatchObject({ background: "#FFFBF7", titleBar: look("#abcdef", "#012ABC") });
});

test("bad values and the pages of other windows leave the title bar alone", () => {
  const page = openWindow();
  const other = new BrowserWindow().webContents;
  setTheme.call(page, "appDark");
  setTheme.call(other, "app");
  setTitleBarColor.call(other, "#abcdef", "#abcdef");
  // An array holding one good colour would match the pattern once turned into text, so it shows
  // that the type is tested too. Each value is tried in both places.
  for (const bad of ["#abc", "abcdef", "#abcdef0", ["#abcdef"]]) {
    setTitleBarColor.call(page, bad, "#abcdef");
    setTitleBarColor.call(page, "#abcdef", bad);
  }
  expect(shown()?.titleBar).toEqual(look("#FFFBF7", "#24170F"));
});

test("attention shows and flashes a window without taking the focus", () => {
  const page = openWindow();
  attention.call(page);
  expect(shown()).toMatchObject({ visible: true, focused: false, flashing: true });
  // Focus ends the flashing, and a second call must not start it again.
  system.focusWindow();
  attention.call(page);
  expect(shown()).toMatchObject({ focused: true, flashing: false });
});
