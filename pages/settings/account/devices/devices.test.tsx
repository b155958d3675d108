import { render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { SignedInDevice } from "../../../../bridge/records/Account";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../../tests/pages/mainScreen";
import { button, press, said, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useToast } from "../../../foundation/toast";
import { DevicesCard } from "./DevicesCard";

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(NOW) });
  useMinuteClock.setState({ now: Date.parse(NOW) });
});

const minutesAgo = (minutes: number) => new Date(Date.parse(NOW) - minutes * 60_000).toISOString();

const device = (id: string, changes: Partial<SignedInDevice> = {}): SignedInDevice => ({
  id,
  current: false,
  online: false,
  deviceName: id,
  lastUsedAt: NOW,
  createdAt: "2025-01-06T12:00:00.000Z",
  ...changes,
});

async function open(...sessions: SignedInDevice[]) {
  signIn();
  host.answers("account.sessions", ok({ sessions }));
  const page = render(<DevicesCard />);
  await settle();
  return page;
}

const ALL_OTHERS = "Sign out of all other devices";
const names = () => screen.queryAllByRole("heading").map(({ textContent }) => textContent);

test.each<[Partial<SignedInDevice>, string]>([
  [{ current: true, online: true }, "This device"],
  [{ online: true, lastUsedAt: minutesAgo(600) }, "Online now"],
  [{ lastUsedAt: minutesAgo(59) }, "Active in the last hour"],
  [{ lastUsedAt: minutesAgo(61) }, "Active 1 hour ago"],
  [{ platform: "ios", appVersion: "4.2" }, "Nimbro for iPhone & iPad · version 4.2"],
  [{ platform: "toaster", appVersion: "" }, "Nimbro Desktop"],
])("of a device with %o it says: %s", async (changes, line) => {
  await open(device("Lamp", changes));
  const lines = [...document.querySelectorAll("p")].map(({ textContent }) => textContent);
  expect(lines.some((text) => text === line || text === `${line} · Signed in Jan 6, 2025`)).toBe(
    true,
  );
  expect(lines).toHaveLength(changes.platform ? 2 : 1);
});

test("a list that could not be loaded is asked for again by itself", async () => {
  signIn();
  host.answers("account.sessions", NOT_REACHED);
  render(<DevicesCard />);
  await settle();
  expect(screen.getByText("Loading…")).toBeTruthy();
  host.answers("account.sessions", ok({ sessions: [device("Home")] }));
  await wait(60_000);
  expect(names()).toEqual(["Home"]);
});

test("one device is signed out at a time, also one that has gone already", async () => {
  await open(
    device("Home", { current: true }),
    device("Lamp"),
    device("Moth", { deviceName: null }),
  );
  const answer = host.holds("account.signOutDevice");
  await press("Sign out of Lamp");
  const others = [button("Sign out of this device"), button(ALL_OTHERS)];
  expect(others.every(({ disabled }) => disabled)).toBe(true);
  const list = host.holds("account.sessions");
  await answer({ ok: false, error: "not_found", message: "Gone." });
  expect([said("status"), names()]).toEqual(["Signed out of Lamp.", ["Home", "Unknown device"]]);
  // With one other device left, its own button is enough.
  expect(screen.queryByRole("button", { name: ALL_OTHERS })).toBeNull();
  // Tab goes on from here, and a second Enter signs nothing else out.
  expect(document.activeElement).toBe(screen.getByRole("group"));
  await list(ok({ sessions: [device("Home", { current: true }), device("Moth")] }));

  host.answers("account.signOutDevice", NOT_REACHED);
  await press("Sign out of Moth");
  expect([said("alert"), names()]).toEqual([NOT_REACHED.message, ["Home", "Moth"]]);
  expect(document.activeElement).toBe(button("Sign out of Moth"));
});

test("a device that stays signed in is told of, though the page was left", async () => {
  const { unmount } = await open(device("Home", { current: true }), device("Lamp"));
  const answer = host.holds("account.signOutDevice");
  await press("Sign out of Lamp");
  unmount();
  await answer(NOT_REACHED);
  expect(useToast.getState().toast).toBe(NOT_REACHED.message);
});

test.each([
  [ok({ signedOut: 2 }), "status", "Signed out of 2 other devices."],
  [ok({ signedOut: 0 }), "status", "No other devices were signed in."],
  [NOT_REACHED, "alert", NOT_REACHED.message],
] as const)("all others at once: %o", async (answer, role, text) => {
  await open(device("Home", { current: true }), device("Lamp"), device("Moth"));
  host.answers("account.signOutOtherDevices", answer);
  await press(ALL_OTHERS);
  expect(said(role)).toBe(text);
});
