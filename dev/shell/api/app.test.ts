/*
 * Checks the order of events when the app quits or its last window closes, including quits that a
 * listener calls off. Each case notes the names it hears and compares them as one string.
 */
import { expect, test, vi } from "vitest";

/** An app with one window, which calls off the first event of the given name. */
async function openApp(callsOff?: string) {
  // The app and the set of windows live in their modules. Without fresh ones, an app that ended in
  // one case would ignore `quit` in the next.
  vi.resetModules();
  const { app, BrowserWindow } = await import("../electron");
  const heard: string[] = [];
  const hear = (name: string) => (event?: Electron.Event) => {
    // Looked up before the name is noted, so just the first event is prevented and the second
    // request can go through.
    if (name === callsOff && !heard.includes(name)) event?.preventDefault();
    heard.push(name);
  };
  for (const name of ["before-quit", "will-quit", "quit"] as const) app.on(name, hear(name));
  const window = new BrowserWindow().on("close", hear("close"));
  return { app, window, heard, hear };
}

// With "close" called off, the window survives the first request and no "will-quit" follows; the
// second starts again from "before-quit". "window-all-closed" is listened for but expected in no
// row, as the quit itself closes the window.
test.each([
  [undefined, "before-quit close will-quit quit"],
  ["before-quit", "before-quit before-quit close will-quit quit"],
  ["close", "before-quit close before-quit close will-quit quit"],
  ["will-quit", "before-quit close will-quit before-quit will-quit quit"],
])("two requests to quit, the first called off at %s", async (callsOff, order) => {
  const { app, heard, hear } = await openApp(callsOff);
  app.on("window-all-closed", hear("window-all-closed"));
  app.quit();
  app.quit();
  expect(heard.join(" ")).toBe(order);
});

test.each([
  [false, "close before-quit will-quit quit"],
  [true, "close window-all-closed"],
])("the last window closes; the host listens for that: %s", async (listens, order) => {
  const { app, window, heard, hear } = await openApp();
  if (listens) app.on("window-all-closed", hear("window-all-closed"));
  window.close();
  expect(heard.join(" ")).toBe(order);
  expect(() => window.webContents).toThrow("destroyed");
});
