/*
 * Tests how a pause is read from a body, told to the pages, checked again and ended. Apart from
 * the table at the top, each test starts a session of its own and compares what `host` answers
 * with the `events` that the pages got. Time moves by `vi.advanceTimersByTime`, so the waits of 30
 * seconds cost nothing.
 */
import { expect, test, vi } from "vitest";
import { startSession, until, watchTimers } from "../../../tests/host/session";
import { pausedFrom } from "./pause";

const DEFAULTS = { message: "Nimbro is paused for maintenance. Back soon.", since: null };

// The limits are met from just outside: 41 characters for `since` and 301 for `message` are each
// one too many, so the defaults step in. A blank message is replaced as well, while " Soon " keeps
// its spaces.
test.each([
  [
    { error: "paused", message: " Soon ", since: "noon" },
    { message: " Soon ", since: "noon" },
  ],
  [{ error: "paused", message: "  ", since: "s".repeat(41) }, DEFAULTS],
  [{ error: "paused", message: "m".repeat(301) }, DEFAULTS],
  [{ paused: true }, null],
  ["paused", null],
])("the pause in a body (%#)", (body, pause) => {
  expect(pausedFrom(body)).toEqual(pause);
});

test("the pages hear of a pause again only when its message changes", async () => {
  const { server, host, events } = await startSession();
  host.notePaused({ error: "paused", message: "Soon", since: "one" });
  host.notePaused({ error: "paused", message: "Soon", since: "two" });
  // The second note has the same message, so it replaces `since` without sending an event.
  expect(host.getPaused()).toEqual({ message: "Soon", since: "two" });

  const { since } = server.pause("Later");
  expect(await host.checkPausedNow()).toEqual({ message: "Later", since });
  expect(events).toEqual([
    { type: "app:paused", message: "Soon", since: "one" },
    { type: "app:paused", message: "Later", since },
  ]);
});

test("a pause outlasts an unclear answer, and ends by itself 30 seconds after it", async () => {
  const { server, host, events } = await startSession();
  host.notePaused({ error: "paused" });
  // 20 of the first 30 seconds are used up. If the unclear answer didn't start the wait afresh,
  // the old timer would ask 10 seconds later and break the check at 29,999 ms.
  vi.advanceTimersByTime(20_000);
  server.answerOnce("GET /status", 500, { paused: false });
  expect(await host.checkPausedNow()).toEqual(DEFAULTS);

  const asked = vi.spyOn(globalThis, "fetch");
  vi.advanceTimersByTime(29_999);
  expect(asked).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  await until(() => expect(events.at(-1)).toEqual({ type: "app:resumed" }));

  expect(await host.checkPausedNow()).toBeNull();
  // The spy began after the unclear answer, so the one call is the timer's. The check just above
  // asked nobody, because no pause was left.
  expect(asked).toHaveBeenCalledOnce();
});

test("a check that was overtaken by the end of the pause does not bring it back", async () => {
  const { server, host, events } = await startSession();
  host.notePaused(server.pause());
  const { arrived, release } = server.hold("GET /status");
  const late = host.checkPausedNow();
  await arrived;
  server.resume();
  await host.checkPausedNow();
  release();

  // After its wait the held check finds the pause gone and returns before it looks at its answer,
  // so there is no second "app:resumed" either.
  expect(await late).toBeNull();
  expect(events.map(({ type }) => type)).toEqual(["app:paused", "app:resumed"]);
});

test("the wait for an undescribed pause keeps asking, and shows the pages nothing", async () => {
  const { server, host, events } = await startSession();
  const checkSet = watchTimers(30_000);
  const onBack = vi.fn();
  server.pause();
  host.waitForService(onBack);

  await checkSet();
  vi.advanceTimersByTime(30_000);
  // The next timer is set only once the answer is in. Moving the clock before that would leave the
  // new timer its full 30 seconds.
  await checkSet();
  expect(onBack).not.toHaveBeenCalled();
  server.resume();
  vi.advanceTimersByTime(30_000);
  await until(() => expect(onBack).toHaveBeenCalledOnce());
  expect(events).toEqual([]);
});
