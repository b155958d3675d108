/*
 * Tests the general settings as a browser shows them: which sections appear, and how the
 * notifications switch keeps step with the browser's permission. A faked web bridge is put on
 * `window` before the pages load, and `open` then fills the stores and renders. Each test sets
 * `permission` before it calls `open`.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { signIn } from "../../../tests/pages/signIn";
import { aUser, aUserSettings, someAppSettings } from "../../../tests/records";
import { useAppSettings } from "../../foundation/appSettings";
import { useUserSettings } from "../../people/basics/account/userSettings";
import { GeneralSettings } from "./GeneralSettings";

// The pages read once, as they load, what their bridge can do.
const { permission, ask } = vi.hoisted(() => {
  // `vi.hoisted` runs this ahead of the imports. Set any later, the platform would already have
  // been read without `web`.
  const notifications = { permission: vi.fn(), ask: vi.fn(), pushSupported: false };
  const web = { apiUrl: "", apple: false, touch: false, notifications };
  window.nimbro = { ...window.nimbro, platform: "web", web };
  return notifications;
});

function open() {
  signIn();
  // True replaces the whole state instead of merging, so nothing set earlier lingers.
  useAppSettings.setState(someAppSettings(), true);
  useUserSettings.setState({ data: aUserSettings() });
  render(<GeneralSettings me={aUser()} onDirtyChange={() => {}} />);
}

test("in a browser there is nothing that only a computer's own window can do", () => {
  permission.mockReturnValue("granted");
  open();
  const headings = screen.getAllByRole("heading", { level: 2 });
  expect(headings.map(({ textContent }) => textContent)).toEqual([
    "Appearance",
    "Notifications",
    "Sounds",
    "Privacy",
    "Friends",
    "App",
  ]);
  // Words from rows that only the desktop app has, such as NotificationCheckRow and the
  // Nimbro-style switch.
  const ofDesktop = /Desktop notifications|Not seeing|Nimbro-style|computer starts|system tray/;
  expect(screen.queryByText(ofDesktop)).toBeNull();
});

test("the switch follows the browser, and asks it before notifications go on", async () => {
  permission.mockReturnValue("default");
  open();
  const row = screen.getByRole<HTMLInputElement>("switch", { name: "Browser notifications" });
  // Reads the element afresh at each call, as [checked, disabled].
  const state = () => [row.checked, row.disabled];
  const changes = () => host.calls("app.setSettings").map(([given]) => given);
  expect(state()).toEqual([false, false]);
  await settle(() => fireEvent.click(row));
  // Permission was still "default", so turning the switch on asks the browser and saves the
  // setting as well.
  expect(ask).toHaveBeenCalledOnce();
  expect(changes()).toEqual([{ notifications: { enabled: true } }]);

  await host.sends({ type: "notifications:permission", permission: "granted" });
  // The setting was already saved, so the granted permission alone turns the switch on.
  expect(state()).toEqual([true, false]);
  await settle(() => fireEvent.click(row));
  // Still one call in all: turning the switch off asks nothing.
  expect(ask).toHaveBeenCalledOnce();
  expect(changes()[1]).toEqual({ notifications: { enabled: false } });

  // The mock changes silently; it is the visibilitychange event that makes the page look at the
  // permission again.
  permission.mockReturnValue("denied");
  await settle(() => fireEvent(document, new Event("visibilitychange")));
  expect(state()).toEqual([false, true]);
  screen.getByText(/^Your browser is blocking notifications from Nimbro/);
});
