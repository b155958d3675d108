/*
 * Renders the bar that offers browser notifications and checks when it shows and what it says, for
 * mixes of permission, device and push support. One fake bridge object serves all the tests: they
 * change it in place before they render, and `beforeEach` puts it back.
 */
import { render } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { press, said } from "../../../tests/pages/person";
import { useAppSettings } from "../../foundation/appSettings";
import { WebNotifyBar } from "./WebNotifyBar";

// The pages read once, as they load, what their bridge can do.
const web = vi.hoisted(() => {
  const notifications = { permission: vi.fn(), ask: vi.fn(), pushSupported: false };
  const web = { apiUrl: "", apple: false, touch: false, notifications };
  // Hoisted code runs before the imports, so the fake is there when the modules load. Later
  // changes must go into this same object, since code that has read it keeps hold of it.
  window.nimbro = { ...window.nimbro, web };
  return web;
});
const { notifications } = web;

const HOME_SCREEN = "tap Share, then Add to Home Screen";
const TABLET = { apple: true, touch: true };

beforeEach(() => {
  localStorage.clear();
  Object.assign(web, { apple: false, touch: false });
  Object.assign(notifications, { pushSupported: false });
  notifications.ask.mockReset();
  notifications.permission.mockReturnValue("default");
  // The second argument replaces the whole state, so no setting of an earlier test is merged in.
  useAppSettings.setState(null, true);
});

test.each([
  ["default", {}, false, "while Nimbro is open"],
  ["default", {}, true, "even with this tab closed"],
  ["granted", {}, false, undefined],
  ["denied", TABLET, false, undefined],
  ["unsupported", {}, false, undefined],
  ["unsupported", TABLET, false, HOME_SCREEN],
])("with %s on %o the bar offers what can be had", (permission, device, pushSupported, words) => {
  Object.assign(web, device);
  Object.assign(notifications, { pushSupported });
  notifications.permission.mockReturnValue(permission);
  render(<WebNotifyBar />);
  // A row without words expects no bar at all, not an empty one.
  if (words) expect(said("status")).toContain(words);
  else expect(said("status")).toBeUndefined();
});

test("from the home screen, or with notifications off in the app, there is no bar", () => {
  const opened = vi.spyOn(window, "matchMedia");
  // Any media query now matches, which makes the page count as opened from the home screen. The
  // table above expects a bar for the same tablet and permission.
  opened.mockReturnValue({ matches: true } as MediaQueryList);
  notifications.permission.mockReturnValue("unsupported");
  Object.assign(web, TABLET);
  const { unmount } = render(<WebNotifyBar />);
  expect(said("status")).toBeUndefined();
  unmount();

  notifications.permission.mockReturnValue("default");
  useAppSettings.setState({ notifications: { enabled: false } } as never, true);
  render(<WebNotifyBar />);
  expect(said("status")).toBeUndefined();
});

test("a question that was closed is asked again later; a no lasts for two weeks", async () => {
  const { unmount } = render(<WebNotifyBar />);
  // "default" is the answer of somebody who closed the question without choosing, so the bar
  // stays.
  notifications.ask.mockResolvedValue("default");
  await press("Turn on");
  expect(said("status")).toBeDefined();
  notifications.ask.mockResolvedValue("denied");
  await press("Turn on");
  expect(said("status")).toBeUndefined();
  unmount();

  const next = render(<WebNotifyBar />);
  // The fake permission still reads "default", so the fresh bar is there to be pressed.
  await press("Not now");
  next.unmount();
  const days = [13, 15].map((days) => {
    // 13 and 15 days lie on either side of the 14 that the bar stays away. Real time is back
    // before the next round, so both are counted from the present and don't add up.
    vi.useFakeTimers({ now: Date.now() + days * 86_400_000 });
    const { unmount } = render(<WebNotifyBar />);
    const shown = said("status") !== undefined;
    unmount();
    vi.useRealTimers();
    return shown;
  });
  expect(days).toEqual([false, true]);
});
