import { expect, test, vi } from "vitest";
import { createServerClock } from "./serverClock";

test("the server's clock is read from what came fast, and not from what came late", () => {
  vi.useFakeTimers({ now: 1_000_000 });
  const clock = createServerClock();
  const server = (ahead: number) => performance.now() + ahead;
  const ahead = () => clock.now() - performance.now();

  vi.advanceTimersByTime(1000);
  // The question was on its way as long as the answer, for all that is known.
  clock.note(server(5_000_000), 0);
  expect(ahead()).toBe(5_000_500);
  clock.note(server(5_000_400));
  expect(ahead()).toBe(5_000_700);

  vi.advanceTimersByTime(120_000);
  clock.note(server(4_996_000));
  clock.note(server(5_000_900), performance.now() - 9000);
  expect(ahead()).toBe(5_000_950);

  // The computer has slept, or the server's clock was set.
  clock.note(server(5_060_000));
  expect(ahead()).toBe(5_060_000);
  clock.note(server(4_000_000), performance.now() - 20);
  expect(ahead()).toBe(4_000_020);
});
