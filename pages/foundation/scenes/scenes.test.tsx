/*
 * Checks by the rendered DOM when a loading list appears and how its widths repeat, and that
 * scenes side by side keep their gradients apart.
 */
import { act, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { EmptyScene } from "./EmptyScene";
import { ListSkeleton } from "./Skeletons";

test("a skeleton waits 150 ms, and repeats its widths after seven rows", () => {
  vi.useFakeTimers();
  const { container } = render(<ListSkeleton rows={8} label="Loading chats" />);
  act(() => vi.advanceTimersByTime(149));
  expect(container.innerHTML).toBe("");

  act(() => vi.advanceTimersByTime(1));
  const rows = [...screen.getByRole("status", { name: "Loading chats" }).children];
  // Row 7 takes widths 7 % 7 = 0, the same 62 and 84 as row 0. The six between differ from it.
  expect(rows.map((row) => row.isEqualNode(rows[7] ?? null))).toEqual([
    true,
    ...Array(6).fill(false),
    true,
  ]);
});

test("each scene lights its fireflies with a glow of its own", () => {
  render(
    <>
      <EmptyScene kind="friends" title="One" />
      <EmptyScene kind="friends" title="Two" />
    </>,
  );
  // "friends" is a scene whose drawing uses the glow too, so the fills cover both the drawing and
  // the fireflies.
  const glows = screen.getAllByRole("status").map((scene) => {
    const glow = scene.querySelector("[id]")?.id;
    const fills = [...scene.querySelectorAll("[fill^=url]")].map((lit) => lit.getAttribute("fill"));
    expect(new Set(fills)).toEqual(new Set([`url(#${glow})`]));
    return glow;
  });
  expect(new Set(glows).size).toBe(2);
});
