/*
 * Follows failures from `sendErrorReport` and the window listeners to the host's `reportError`,
 * which is spied on. The cases cover how a message is put together, which failures are dropped,
 * and how the stored switch decides. Storage is cleared after each test, so reports start switched
 * on.
 */
import { afterEach, expect, test, vi } from "vitest";
import { nimbro } from "./bridge";
import {
  errorReportsOn,
  sendErrorReport,
  setErrorReportsOn,
  startErrorReports,
} from "./errorReports";

afterEach(() => localStorage.clear());

/**
 * Clears earlier calls before the work runs, so the result holds just the reports that this work
 * caused.
 */
function reportsOf(work: () => unknown) {
  const reportError = vi.spyOn(nimbro, "reportError").mockClear();
  work();
  return reportError.mock.calls.flat();
}

const sent = (failure: unknown) => reportsOf(() => sendErrorReport(failure, "call"));

// A name already leading the message is not repeated. "Script error." is noise only at the end of
// a message, so the third row passes. In the fourth, "<email> " and 146 pairs make 8 + 292 = 300
// characters.
test.each([
  [{ name: "RangeError", message: "far", stack: "at 123456" }, "RangeError: far", "at 123456"],
  [{ name: "RangeError", message: "RangeError: far" }, "RangeError: far"],
  ["Script error. in line 4", "Script error. in line 4"],
  [`ada@mail.example ${"x ".repeat(200)}`, `<email> ${"x ".repeat(146)}`],
  [0, "0"],
])("%j is reported", (failure, message, stack?: string) => {
  expect(sent(failure)).toEqual([{ message, stack, where: "call" }]);
});

test("noise is not reported, nor what has nothing to say", () => {
  const failures = [
    undefined,
    null,
    "",
    Object.create(null),
    "a resizeobserver loop ended",
    "AbortError: stopped",
    "The play() request was interrupted by pause()",
    "Uncaught Script error.",
    { message: "theirs", stack: "at moz-extension://abc/script.js" },
  ];
  expect(failures.flatMap(sent)).toEqual([]);
});

test('only a stored "off" turns reports off, and the host hears of every change', () => {
  const told = vi.spyOn(nimbro, "setErrorReports");
  setErrorReportsOn(false);
  expect([localStorage.getItem("nimbro.errorReports"), sent("broken")]).toEqual(["off", []]);
  // The comparison is exact, so "OFF" leaves reports on.
  localStorage.setItem("nimbro.errorReports", "OFF");
  expect(errorReportsOn()).toBe(true);

  // With storage out of reach the choice is lost and reads as on, yet the host is still told
  // false.
  vi.spyOn(globalThis, "localStorage", "get").mockImplementation(() => {
    throw new Error("Locked");
  });
  setErrorReportsOn(false);
  expect([errorReportsOn(), told.mock.calls]).toEqual([true, [[false], [false]]]);
  // Must run before the `afterEach` hook, whose `localStorage.clear()` would otherwise hit the
  // throwing getter.
  vi.restoreAllMocks();
});

test("what nothing catches is reported by where it came from", () => {
  startErrorReports();
  const reports = reportsOf(() => {
    window.dispatchEvent(new ErrorEvent("error", { message: "only a text" }));
    window.dispatchEvent(Object.assign(new Event("unhandledrejection"), { reason: "no" }));
  });
  expect(reports).toEqual([
    { message: "only a text", where: "window" },
    { message: "no", where: "promise" },
  ]);
});
