import { BrowserWindow, type WebFrameMain } from "electron";
import { expect, test, vi } from "vitest";
import { system } from "../../../dev/shell/system";
import { APP_URL } from "./appPage";
import { captureFor, setUpPermissions } from "./permissions";

vi.mock("../basics/platform", () => ({ isMac: true, isWindows: false }));

const FOREIGN = "https://evil.test/";

const nothingPicked = async () => null;

new BrowserWindow();
setUpPermissions(nothingPicked);

test.each([
  [APP_URL, "fullscreen", true],
  [APP_URL, "display-capture", true],
  [APP_URL, "notifications", false],
  [APP_URL, "geolocation", false],
  [FOREIGN, "fullscreen", false],
  [FOREIGN, "display-capture", false],
] as const)("%s gets %s: %s", async (address, permission, expected) => {
  expect(await system.requestPermission(address, permission)).toBe(expected);
  expect(system.checkPermission(address, permission)).toBe(expected);
});

test("macOS is asked for each device in turn, up to the first refusal", async () => {
  expect(await system.requestPermission(APP_URL, "media")).toBe(false);
  expect(await system.requestPermission(FOREIGN, "media", ["audio"])).toBe(false);
  expect(await system.requestPermission(APP_URL, "media", ["audio", "video"])).toBe(true);
  system.allowDevice("camera", false);
  expect(await system.requestPermission(APP_URL, "media", ["video", "audio"])).toBe(false);
  expect(system.askedDevices()).toEqual(["microphone", "camera", "camera"]);
});

const source = { id: "screen:1", name: "Screen 1" };
const frameAt = (url: string) => ({ url, isDestroyed: () => false }) as WebFrameMain;

test.each([
  [frameAt(APP_URL), true, true, { video: source, audio: "loopback" }],
  [frameAt(APP_URL), true, false, { video: source }],
  [frameAt(APP_URL), false, true, { video: source }],
  [frameAt(FOREIGN), true, true, null],
  [null, true, true, null],
])(
  "capture %#: the picked screen, with sound only where both ask",
  async (frame, audioRequested, sound, expected) => {
    const picked = async () => ({ source, sound });
    expect(await captureFor({ frame, audioRequested }, picked)).toEqual(expected);
  },
);

test("a capture is refused when nothing was picked, or when looking for it fails", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const request = { frame: frameAt(APP_URL), audioRequested: false };
  expect(await captureFor(request, nothingPicked)).toBeNull();
  expect(await captureFor(request, () => Promise.reject("gone"))).toBeNull();
  expect(warn.mock.calls).toEqual([
    ["[screen share] the picked screen or window was not found"],
    ["[screen share] failed", "gone"],
  ]);
});
