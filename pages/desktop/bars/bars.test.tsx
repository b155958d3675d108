import { render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Announcement } from "../../../bridge/records/Notice";
import { host } from "../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../tests/pages/mainScreen";
import { press, said, wait } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { PACE_MS } from "../../foundation/answers/paced";
import { TIMER_MAX_MS } from "../../foundation/time/timerMax";
import { AnnouncementBar } from "./AnnouncementBar";
import { ConfirmEmailBar } from "./ConfirmEmailBar";
import { UpdateBar } from "./UpdateBar";

const DAY_MS = 86_400_000;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(NOW) });
  localStorage.clear();
});

const announcement = (changes: Partial<Announcement> = {}): Announcement => ({
  id: "a",
  body: "Lanterns tonight",
  tone: "info",
  linkUrl: null,
  linkLabel: null,
  createdAt: NOW,
  endsAt: null,
  ...changes,
});

const endingIn = (ms: number) => announcement({ endsAt: new Date(Date.now() + ms).toISOString() });

test("an announcement goes shortly after its end, be that weeks ahead", async () => {
  const { rerender } = render(<AnnouncementBar announcement={endingIn(0)} />);
  expect(said("status")).toBeUndefined();
  for (const ms of [60_000, TIMER_MAX_MS + DAY_MS]) {
    rerender(<AnnouncementBar announcement={endingIn(ms)} />);
    // A timer that has run out sets the next.
    for (let left = ms; left > 0; left -= TIMER_MAX_MS) await wait(Math.min(left, TIMER_MAX_MS));
    expect(said("status")).toBe("Lanterns tonight");
    await wait(500);
    expect(said("status")).toBeUndefined();
  }
  // One that comes too late never shows.
  await wait(1000);
  rerender(<AnnouncementBar announcement={endingIn(-1)} />);
  expect(said("status")).toBeUndefined();
});

test("the last 20 announcements that were dismissed stay away, also after a restart", async () => {
  localStorage.setItem("nimbro.dismissedAnnouncements", "{broken");
  const { rerender, unmount } = render(<AnnouncementBar announcement={null} />);
  for (let id = 0; id <= 20; id++) {
    rerender(<AnnouncementBar announcement={announcement({ id: `${id}` })} />);
    await press("Dismiss");
    expect(said("status")).toBeUndefined();
  }
  unmount();
  const isShown = (id: string) => {
    const { unmount } = render(<AnnouncementBar announcement={announcement({ id })} />);
    const shown = said("status") !== undefined;
    unmount();
    return shown;
  };
  expect(["0", "1", "20"].map(isShown)).toEqual([true, false, false]);
});

test("an update that was put off comes back when one is announced", async () => {
  const answerLate = host.holds("updates.status");
  render(<UpdateBar />);
  await host.announces("updates.onReady", "2.0.0");
  await answerLate("1.9.0");
  expect(said("status")).toContain("is ready (2.0.0)");
  await press("Later");
  expect(said("status")).toBeUndefined();
  await host.announces("updates.onReady", "2.0.0");
  await press("Restart to update");
  expect(host.calls("updates.restart")).toHaveLength(1);
});

const account = (changes = {}) => ok({ email: "wren@x.test", emailVerified: false, ...changes });

async function openEmailBar(userId = "wren") {
  const { unmount } = render(<ConfirmEmailBar userId={userId} />);
  await wait(PACE_MS);
  return unmount;
}

test("an address that waits to be confirmed is put off for three days, by each person", async () => {
  signIn();
  host.answers("account.get", ok({ email: "wren@x.test" }));
  const leave = await openEmailBar();
  expect(said("status")).toBeUndefined();
  host.answers("account.get", account());
  await host.sends({ type: "account:changed" });
  await press("Later");
  expect(said("status")).toBeUndefined();
  leave();

  const isShown = async (userId: string) => {
    const leave = await openEmailBar(userId);
    const shown = said("status") !== undefined;
    leave();
    return shown;
  };
  const seen = [await isShown("wren"), await isShown("milo")];
  await wait(3 * DAY_MS);
  expect([...seen, await isShown("wren")]).toEqual([false, true, true]);
});

test("asked for again, the link is on its way, refused, or no longer wanted", async () => {
  signIn();
  host.answers("account.get", account());
  await openEmailBar();
  host.answers("account.resendVerification", NOT_REACHED);
  await press("Resend link");
  expect(said("status")).toContain(NOT_REACHED.message);

  // The server says that there is nothing to confirm, and then that there is.
  const refuse = host.holds("account.resendVerification");
  await press("Resend link");
  expect(screen.getByRole("button", { name: "Sending…" }).matches(":disabled")).toBe(true);
  await refuse({ ok: false, error: "conflict", message: "Done already." });
  expect(said("status")).toContain("Confirm your email (wren@x.test)");

  const send = host.holds("account.resendVerification");
  await press("Resend link");
  host.answers("account.get", account({ email: "new@x.test" }));
  await host.sends({ type: "account:changed" });
  await wait(PACE_MS);
  await send(ok(null));
  expect(said("status")).toContain("Confirm your email (new@x.test)");

  host.answers("account.resendVerification", ok(null));
  await press("Resend link");
  expect(said("status")).toBe("Sent! Check new@x.test for the link.Later");
});
