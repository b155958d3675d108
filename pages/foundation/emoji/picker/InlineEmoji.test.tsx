/*
 * Draws the same emoji three times in a row, each in a fresh container, to see the fallback to an
 * image and the shared pack behind it.
 */
import { render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { settle } from "../../../../tests/pages/host";
import { InlineEmoji } from "./InlineEmoji";

async function drawn(emoji: string) {
  const container = document.createElement("div");
  await settle(() => render(<InlineEmoji emoji={emoji} />, { container }));
  return container.querySelector("svg, img")?.localName;
}

test("a pack is read once, and while it fails the picture's own file stands in", async () => {
  const fetch = vi.spyOn(window, "fetch").mockRejectedValueOnce(new Error("Unreadable"));
  fetch.mockImplementation(async () => Response.json(Array(64).fill("<svg></svg>")));
  expect([await drawn("🦉"), await drawn("🦉"), await drawn("🦉")]).toEqual(["img", "svg", "svg"]);
  // The first call fails, the second fills the pack, and the third drawing needs no call.
  expect(fetch).toHaveBeenCalledTimes(2);
});
