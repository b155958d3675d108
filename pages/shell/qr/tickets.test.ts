/*
 * Drives startTickets on a fake clock against a host whose answers are set by hand, and watches
 * what reaches the show and onSignedIn mocks. Each test calls start, which leaves the first ticket
 * on screen, then moves time on. The waits are chosen around the poll every 1500 ms and the
 * renewal, so a longer wait can change the counts.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { host } from "../../../tests/pages/host";
import { aUser } from "../../../tests/records";
import { startTickets } from "./tickets";

const show = vi.fn();
const onSignedIn = vi.fn();
const pass = vi.advanceTimersByTimeAsync;
const counts = () => ({
  tickets: host.calls("auth.qrStart").length,
  polls: host.calls("auth.qrPoll").length,
});

function aTicket(url: string, lifeMs = 60_000) {
  // toJSON gives null for an invalid date, where toISOString would throw, so NaN can be used for
  // an unreadable expiry.
  const expiresAt = new Date(Date.now() + lifeMs).toJSON() ?? "";
  return { ok: true, data: { id: url, secret: "secret", url, expiresAt } } as const;
}

async function start(lifeMs?: number) {
  host.answers("auth.qrStart", aTicket("first", lifeMs));
  const stop = startTickets(true, show, onSignedIn);
  await pass(0);
  return stop;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  host.answers("auth.qrPoll", { state: "waiting" });
});

// Renewal comes 2000 ms early but no sooner than after 5000 ms: 60,000 gives 58,000, while 3000
// leaves only 1000 and is raised to 5000. NaN fails the comparison and gets 5000 too.
test.each([
  [60_000, 58_000],
  [3000, 5000],
  [Number.NaN, 5000],
])("a ticket good for %d ms is renewed after %d, scanned or not", async (lifeMs, renewalMs) => {
  host.answers("auth.qrPoll", { state: "scanned", by: aUser() });
  await start(lifeMs);
  host.answers("auth.qrStart", aTicket("second"));
  await pass(renewalMs - 1);
  expect(show).toHaveBeenLastCalledWith({ kind: "scanned", by: aUser() });
  await pass(1);
  expect(show).toHaveBeenLastCalledWith({ kind: "showing", url: "second" });
});

test("a poll that hangs does not hold up those of the next ticket", async () => {
  host.holds("auth.qrPoll");
  await start(3000);
  host.answers("auth.qrStart", aTicket("second"));
  // The first ticket's poll goes out at 1500 and hangs. Renewal comes at 5000, so the second
  // ticket polls at 6500.
  await pass(6500);
  expect(host.calls("auth.qrPoll").map(([id]) => id)).toEqual(["first", "second"]);
});

test("an expired code stays until the one new ticket is there", async () => {
  await start();
  host.answers("auth.qrPoll", { state: "expired" });
  const answer = host.holds("auth.qrStart");
  // Polls go out at 1500, 3000 and 4500 and all hear "expired", but the ticket request held since
  // the first one blocks another.
  await pass(4500);
  expect(counts()).toEqual({ tickets: 2, polls: 3 });
  await answer(aTicket("second"));
  expect(show.mock.calls.map(([view]) => view.url)).toEqual(["first", "second"]);
});

test.each([
  [{ state: "declined" }, { kind: "declined" }],
  [
    { state: "error", message: "No luck." },
    { kind: "problem", message: "No luck." },
  ],
  [
    { state: "signed-in", user: aUser() },
    { kind: "showing", url: "first" },
  ],
] as const)("after %j nothing more is asked", async (answer, view) => {
  host.answers("auth.qrPoll", answer);
  await start();
  await pass(120_000);
  expect([show.mock.lastCall, counts()]).toEqual([[view], { tickets: 1, polls: 1 }]);
});

test.each([
  [{ state: "declined" }, []],
  [{ state: "signed-in", user: aUser() }, [[aUser()]]],
] as const)("polls never overlap; too late, %j only counts as a sign-in", async (late, signIns) => {
  const answer = host.holds("auth.qrPoll");
  const stop = await start();
  // The ticks at 3000, 4500 and 6000 find the poll of 1500 still out and skip.
  await pass(6000);
  stop();
  await answer(late);
  expect(counts()).toEqual({ tickets: 1, polls: 1 });
  expect([show.mock.calls.length, onSignedIn.mock.calls]).toEqual([1, signIns]);
});
