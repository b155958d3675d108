import { expect, test, vi } from "vitest";
import { createServerClock } from "./serverClock";

test("the server's clock is guessed from what came fastest, for a minute", () => {
  vi.useFakeTimers({ now: 1_000_000 });
  const clock = createServerClock();
  const ahead = () => clock.now() - Date.now();

  // The question was on its way as long as the answer.
  clock.note(5_000_000, 999_000);
  expect(ahead()).toBe(4_000_500);
  clock.note(5_000_400);
  expect(ahead()).toBe(4_000_500);
  clock.note(5_000_600);
  expect(ahead()).toBe(4_000_600);

  vi.advanceTimersByTime(60_000);
  clock.note(5_060_000);
  expect(ahead()).toBe(4_000_600);
  vi.advanceTimersByTime(1);
  clock.note(5_060_001);
  expect(ahead()).toBe(4_000_000);
});
