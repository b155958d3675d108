import { renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { host } from "../../../tests/pages/host";
import { NOT_REACHED, ok, pass } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { FIRST_PAUSE_MS } from "./tryLater";
import { useAnswerTo } from "./useAnswerTo";

const PAUSE_MS = 250;

test("what failed is asked again, under the last good answer, until nothing is asked", async () => {
  vi.useFakeTimers();
  const answers: Record<string, ApiResult<string[]>> = { mo: ok(["moss"]), fe: NOT_REACHED };
  const ask = vi.fn(async ({ words }: { words: string }) => answers[words] ?? ok([]));
  const { result, rerender } = renderHook(
    ({ words }) => useAnswerTo(words ? { words } : null, ask, PAUSE_MS),
    { initialProps: { words: "mo" } },
  );
  const shown = () => {
    const { answer, answerTo, isAsking, problem } = result.current;
    return [answer, answerTo?.words, isAsking, problem];
  };
  await pass(PAUSE_MS);
  rerender({ words: "fe" });
  expect(shown()).toEqual([["moss"], "mo", true, null]);
  await pass(PAUSE_MS);
  expect(shown()).toEqual([["moss"], "mo", false, NOT_REACHED.message]);

  answers.fe = ok(["fern"]);
  rerender({ words: "fer" });
  expect(shown()).toEqual([["moss"], "mo", true, NOT_REACHED.message]);
  rerender({ words: "fe" });
  await pass(PAUSE_MS);
  expect(shown()).toEqual([["fern"], "fe", false, null]);
  rerender({ words: "" });
  expect(shown()).toEqual([null, undefined, false, null]);
  expect(ask).toHaveBeenCalledTimes(3);
});

test("what is kept current is asked for again by itself when that fails, for as long as it is wanted", async () => {
  vi.useFakeTimers();
  signIn();
  const ask = vi.fn(async () => NOT_REACHED as ApiResult<string[]>);
  const { result, unmount } = renderHook(() => useAnswerTo({}, ask, 0, () => false));
  await pass(0);
  expect(result.current.problem).toBe(NOT_REACHED.message);
  ask.mockResolvedValueOnce(ok(["moss"]));
  await pass(FIRST_PAUSE_MS);
  expect([result.current.answer, result.current.problem]).toEqual([["moss"], null]);

  await host.sends({ type: "connection", connected: true });
  unmount();
  await pass(10 * FIRST_PAUSE_MS);
  expect(ask).toHaveBeenCalledTimes(3);
});
