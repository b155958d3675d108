/*
 * Draws a sheet of one empty cell and one owl three times, and tells by the images' alt texts
 * which cells fell back.
 */
import { render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { settle } from "../../../../tests/pages/host";
import { Sheet } from "./Sheet";

async function standIns() {
  const container = document.createElement("div");
  await settle(() => render(<Sheet emoji={[null, "🦉"]} columns={2} size={28} />, { container }));
  return Array.from(container.querySelectorAll("img"), ({ alt }) => alt);
}

test("a pack is read once, and while it fails the picture's own file stands in", async () => {
  const fetch = vi.spyOn(window, "fetch").mockRejectedValueOnce(new Error("Unreadable"));
  fetch.mockImplementation(async () => Response.json(Array(64).fill([])));
  expect([await standIns(), await standIns(), await standIns()]).toEqual([["🦉"], [], []]);
  expect(fetch).toHaveBeenCalledTimes(2);
});
