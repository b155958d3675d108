import { BrowserWindow } from "electron";
import { expect, test } from "vitest";
import { EVENT_CHANNEL } from "../../../bridge/contract";
import { system } from "../../../dev/shell/system";
import { setMainWindow } from "../windows/mainWindow";
import { handleDeepLinkArgv, parseDeepLink, setupDeepLinks, takeDeepLink } from "./deepLinks";

const friend = (code: string) => ({ kind: "friend", code });
const invite = (code: string) => ({ kind: "constellation", code });

test.each([
  ["NIMBRO://C/AbCdEf12", invite("AbCdEf12")],
  ["nimbro://c/abc123/?from=mail", invite("abc123")],
  ["nimbro://c/abc123#".padEnd(200, "x"), invite("abc123")],
  ["nimbro://c/abc123#".padEnd(201, "x"), null],
  ["nimbro://c/abc12", null],
  [`nimbro://c/${"a".repeat(17)}`, null],
  ["nimbro://c/AbCdEf12/extra", null],
  ["nimbro://i/sam-ABC123", friend("sam-ABC123")],
  ["nimbro://I/sam-abc123/", friend("sam-abc123")],
  ["nimbro://i/Sam-ABC123", null],
  ["nimbro://x/abc123", null],
  ["https://nimbro.example/i/sam-ABC123", null],
])("%s is the link %j", (text, expected) => {
  expect(parseDeepLink(text)).toEqual(expected);
});

test("a link waits until it is taken, once; a later one brings the window back", () => {
  setupDeepLinks();
  system.openLink("nimbro://c/before1");
  expect([takeDeepLink(), takeDeepLink()]).toEqual([invite("before1"), null]);

  system.becomeReady();
  setMainWindow(new BrowserWindow());
  system.minimizeWindow();
  expect(handleDeepLinkArgv(["nimbro", "--hidden"])).toBe(false);
  expect(handleDeepLinkArgv(["nimbro://c/x", "nimbro://c/first1", "nimbro://c/second"])).toBe(true);

  expect(system.windows()).toMatchObject([{ minimized: false, focused: true }]);
  expect(system.sent(EVENT_CHANNEL)).toEqual([{ type: "deep-link" }]);
  expect(takeDeepLink()).toEqual(invite("first1"));
});
