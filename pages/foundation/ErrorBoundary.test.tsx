import { render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { said } from "../../tests/pages/person";
import { ErrorBoundary } from "./ErrorBoundary";
import { sendErrorReport } from "./errorReports";

vi.mock("./errorReports", () => ({ sendErrorReport: vi.fn() }));

function Deep({ depth, thrown }: { depth: number; thrown: unknown }) {
  if (depth === 0) throw thrown;
  return <Deep depth={depth - 1} thrown={thrown} />;
}

test.each([
  [Object.assign(new RangeError("Too far"), { stack: "here" }), "RangeError", "Too far", "here"],
  ["plain words", undefined, "plain words", ""],
])("a screen that throws %s is reported and replaced", (thrown, name, message, ownStack) => {
  render(
    <ErrorBoundary where="overlay">
      <Deep depth={12} thrown={thrown} />
    </ErrorBoundary>,
    { onCaughtError: () => {} },
  );
  const stack = expect.stringMatching(`^${ownStack}\n--- component(\n.*Deep.*){8}$`);
  expect(sendErrorReport).toHaveBeenLastCalledWith({ name, message, stack }, "overlay");
  expect(said("alert")).toMatch(/^Something went wrong.*Reload$/);
});
