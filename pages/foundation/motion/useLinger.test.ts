import { renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { wait } from "../../../tests/pages/person";
import { useLinger } from "./useLinger";

test("what closes leaves for a while, unless it opens again", async () => {
  vi.useFakeTimers();
  const { result, rerender } = renderHook((open: boolean) => useLinger(open), {
    initialProps: false,
  });
  const gone = { shown: false, leaving: false };
  const here = { shown: true, leaving: false };
  const leaving = { shown: true, leaving: true };
  expect(result.current).toEqual(gone);

  for (const [open, ms, then] of [
    [true, 0, here],
    [false, 199, leaving],
    [true, 199, here],
    [false, 199, leaving],
    [false, 1, gone],
  ] as const) {
    rerender(open);
    await wait(ms);
    expect(result.current).toEqual(then);
  }
});
