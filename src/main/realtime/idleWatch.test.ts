/*
 * Plays system events and idle readings to the idle watch, then connects and compares what the
 * server hears. Time is moved by hand, so a number among the steps stands for one regular check.
 */
import { expect, test, vi } from "vitest";
import { startSession, until } from "../../../tests/host/session";

/** A system event, or the idle time in seconds that the next regular check finds. */
type Step = "lock" | "unlock" | "suspend" | "resume" | number;

// Lock and sleep are kept apart: after suspend, lock and resume the screen is still locked, so
// even an idle time of 0 leaves the user away.
test.each<[Step[], boolean]>([
  [[599], false],
  [[600], true],
  [[600, 0], false],
  [["lock"], true],
  [["lock", 0], true],
  [["lock", "unlock"], false],
  [["suspend", 0], true],
  [["suspend", "resume"], false],
  [["suspend", "lock", "resume", 0], true],
  [["lock", "suspend", "resume", "unlock"], false],
])("after %j, a new connection says idle: %s", async (steps, idle) => {
  const { server, host, system, goOnline } = await startSession();
  host.startIdleWatch();
  for (const step of steps) {
    if (typeof step === "string") system[step]();
    else {
      system.setIdleTime(step);
      vi.advanceTimersByTime(30_000);
    }
  }

  await goOnline();
  // Sent even as null once connected, this marks the end of the list. Without it, silence about
  // idleness could just mean that the word was still on its way.
  host.shareActivity(null);
  const said = idle ? ["idle", "activity"] : ["activity"];
  await until(() => expect(server.heard.map(({ event }) => event)).toEqual(said));
});

test("waking up connects anew at once", async () => {
  const { server, host, system, events, goOnline } = await startSession();
  host.startIdleWatch();
  await goOnline();

  system.resume();
  await until(() => expect(events).toMatchObject([{ connected: false }, { connected: true }]));
  expect(server.handshakes).toHaveLength(2);
});
