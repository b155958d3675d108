import { render } from "@testing-library/react";
import { expect, onTestFinished, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { startMotion } from "../motion/motion";
import { Badge } from "./Badge";

test("a badge grows where there was none, and stands still when its count is first known", async () => {
  onTestFinished(startMotion());
  const animate = vi.spyOn(Element.prototype, "animate");
  const tab = (count?: number) => (
    <p>
      <Badge count={count} />
    </p>
  );
  const { container, rerender } = render(tab());
  const seen = [];
  for (const count of [2, 3, 0, 1]) {
    await settle(() => rerender(tab(count)));
    seen.push([container.textContent, animate.mock.calls.length]);
  }
  expect(seen).toEqual([
    ["2", 0],
    ["3", 0],
    ["", 0],
    ["1", 1],
  ]);
});
