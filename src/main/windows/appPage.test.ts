import { afterEach, expect, test, vi } from "vitest";
import { APP_URL, isAddressIn, isAddressOf } from "./appPage";

const POSIX = "/home/~rené/my #1/index.html";
const WINDOWS = "c:\\Users\\REN~1\\René #1\\index.html";

test.each([
  [POSIX, "file:///home/~ren%C3%A9/my%20%231/index.html", true],
  [POSIX, "file:///home/%7Eren%C3%A9/my%20%231/index.html?a=1#overlay", true],
  [POSIX, "file:///home/~ren%C3%A9/my%20#1/index.html", false],
  [POSIX, "file:///home/~ren%C3%A9/my%20%231/INDEX.html", false],
  [POSIX, "file:///home/~ren%C3%A9/my%20%231/index.html.html", false],
  [POSIX, "file:///home/~ren%C3%A9%2Fmy%20%231/index.html", false],
  [POSIX, "file://evil.test/home/~ren%C3%A9/my%20%231/index.html", false],
  [POSIX, "nimbro-media:///home/~ren%C3%A9/my%20%231/index.html", false],
  [POSIX, "file:///%E0%A4%A", false],
  [POSIX, "", false],
  [WINDOWS, "file:///C:/Users/REN~1/Ren%C3%A9%20%231/index.html#overlay", true],
  [WINDOWS, "file:///D:/Users/REN~1/Ren%C3%A9%20%231/index.html", false],
  [WINDOWS, "file://evil.test/C:/Users/REN~1/Ren%C3%A9%20%231/index.html", false],
])("%s is what %s leads to: %s", (path, address, expected) => {
  expect(isAddressOf(path, address, path === WINDOWS)).toBe(expected);
});

const FOLDER = "/opt/my app/pages/";
const WINDOWS_FOLDER = "c:\\Nimbro\\app.asar\\pages\\";
const SHARED_FOLDER = "\\\\server\\apps\\pages\\";

test.each([
  [FOLDER, "file:///opt/my%20app/pages/assets/a.js?v=1#b", true],
  [FOLDER, "file:///opt/my%20app/pages.old/a.js", false],
  [FOLDER, "file:///opt/my%20app/pages/../start.js", false],
  [FOLDER, "file:///opt/my%20app/pages/%2E%2e/start.js", false],
  [FOLDER, "file:///opt/my%20app/pages/..%2Fstart.js", false],
  [FOLDER, "file:///opt/my%20app/pages\\..\\start.js", false],
  [FOLDER, "file://server/opt/my%20app/pages/a.js", false],
  [FOLDER, "https://server/opt/my%20app/pages/a.js", false],
  [WINDOWS_FOLDER, "file:///C:/NIMBRO/app.asar/pages/twemoji/1f44b.svg", true],
  [WINDOWS_FOLDER, "file:///C:/Nimbro/app.asar/pages/..%5Cstart.js", false],
  [WINDOWS_FOLDER, "file:///D:/Nimbro/app.asar/pages/a.js", false],
  [WINDOWS_FOLDER, "file://server/C:/Nimbro/app.asar/pages/a.js", false],
  [SHARED_FOLDER, "file://server/apps/pages/a.js", true],
  [SHARED_FOLDER, "file://other/apps/pages/a.js", false],
])("in %s lies what %s leads to: %s", (folder, address, expected) => {
  expect(isAddressIn(folder, address, folder !== FOLDER)).toBe(expected);
});

afterEach(() => vi.unstubAllEnvs());

async function withPageServer({ isPackaged }: { isPackaged: boolean }) {
  vi.resetModules();
  vi.stubEnv("NIMBRO_PAGE_SERVER", "http://localhost:5173/");
  Object.assign((await import("electron")).app, { isPackaged });
  const { isAppUrl } = await import("./appPage");
  return [
    APP_URL,
    "http://localhost:5173/#overlay",
    "http://localhost:51730/",
    "http://localhost:5173@evil.test/",
  ].filter(isAppUrl);
}

test("a development run knows its page server by the origin", async () => {
  expect(await withPageServer({ isPackaged: false })).toEqual(["http://localhost:5173/#overlay"]);
});

test("an installed app ignores a page server", async () => {
  expect(await withPageServer({ isPackaged: true })).toEqual([APP_URL]);
});
