import { expect } from "vitest";
import { aMessage } from "../records";
import { listenToEvents } from "./support/bridge";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { arrive, putLineBack, startAsWren, status } from "./support/steps";

const IDLE_CHECK_MS = 30_000;
const DROPPED = { type: "connection", connected: false };
const BACK = { type: "connection", connected: true };

journey("the line comes back after a lost network and a refused handshake", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAsWren(stage);
  const reconnecting = status(app.page, "Reconnecting to Nimbro…");

  server.cutOff();
  await reconnecting.waitFor();
  await expectAccessibleDayAndNight(app);
  await putLineBack(server, app.page, wren);

  server.refuseHandshakes("too_busy");
  server.dropSockets();
  await expect
    .poll(() => server.handshakes.map(({ refused }) => refused))
    .toEqual([null, null, "too_busy", null]);
  await arrive(app.page, wren);
  expect(server.socketCount(wren)).toBe(1);
});

journey("a burst of events reaches the page in order, and only those it knows", async (stage) => {
  const { app, wren } = await startAsWren(stage);
  const heard = await listenToEvents(app.page);

  // Steps that keep growing make a sequence with no short pattern.
  const known = ["friends:changed", "conversations:changed", "account:changed", "social:changed"];
  const burst = Array.from({ length: 500 }, (_, n) => known[Math.floor((n * n) / 7) % 4] ?? "");
  for (const type of burst) {
    stage.server.push(wren, type, { secret: "not for pages" });
    stage.server.push(wren, "app:goodbye");
  }
  await expect.poll(heard).toEqual(burst.map((type) => ({ type })));
});

journey("a very long event arrives whole, and no short one overtakes it", async (stage) => {
  const { app, wren } = await startAsWren(stage);
  const heard = await listenToEvents(app.page);

  const messages = [1, 40_000, 1, 40_000, 40_000, 1].map((times, n) =>
    aMessage({
      id: `message-${n}`,
      reactions: [{ emoji: "👍", userIds: Array<string>(times).fill("é\n🌙") }],
    }),
  );
  for (const message of messages) stage.server.push(wren, "message:updated", { message });
  await expect
    .poll(heard)
    .toEqual(messages.map((message) => ({ type: "message:updated", message })));
});

journey("the server hears who is away, and a machine that wakes connects anew", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAsWren(stage);
  const { system } = app;
  const events = await listenToEvents(app.page);
  const saidIdle = () =>
    server.heard.filter(({ event }) => event === "idle").map(({ payload }) => payload);

  for (const seconds of [600, 0]) {
    await system.setIdleTime(seconds);
    await system.skipWait(IDLE_CHECK_MS);
  }
  await expect.poll(saidIdle).toEqual([true, false]);

  // The key that locked the screen is the last input: the check finds no idle time.
  await system.lock();
  await system.skipWait(IDLE_CHECK_MS);
  await expect.poll(saidIdle).toEqual([true, false, true]);

  // It wakes still locked, and says so on its new line.
  await system.suspend();
  await system.resume();
  await expect.poll(events).toEqual([DROPPED, BACK]);
  await system.unlock();
  await expect.poll(saidIdle).toEqual([true, false, true, true, false]);
  await arrive(app.page, wren);
});
