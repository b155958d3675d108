import { afterEach, expect, test, vi } from "vitest";
import { APP_URL, isAddressOf } from "./appPage";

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
