/*
 * Checks that game art falls back to initials after a failed load and tries again once the cover
 * changes.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { GameArt } from "./GameArt";

/**
 * An image with an empty alt has the presentation role, and `hidden` is needed because the art
 * around it is aria-hidden.
 */
const pictures = () =>
  screen.queryAllByRole<HTMLImageElement>("presentation", { hidden: true }).map(({ src }) => src);

test("a cover that does not load gives way to initials, until there is another", () => {
  const { container, rerender } = render(<GameArt name="Star Farm" cover="co1" />);
  fireEvent.error(screen.getByRole("presentation", { hidden: true }));
  expect([pictures(), container.textContent]).toEqual([[], "SF"]);
  // Only "co1" is remembered as failed, so "co2" is shown as an image again.
  rerender(<GameArt name="Star Farm" cover="co2" />);
  expect(pictures()).toEqual([expect.stringMatching(/co2$/)]);
});
