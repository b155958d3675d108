/*
 * Opens the whole panel with made-up emoji data, one constellation's set and a spy for the picks,
 * then drives it through the search field and reads what it says to assistive technology. The data
 * and the sets come by separate ways, so a test can let one fail and keep the other.
 */
import { fireEvent, render, screen, within } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { field, said, type } from "../../../../tests/pages/person";
import { EmojiPlace } from "../custom/place";
import { buildEmojiData } from "../data";
import { loadEmoji } from "../load";
import { addRecent, getRecent } from "../preferences";
import { Panel } from "./Panel";

vi.mock("../load");

const data = buildEmojiData([
  { group: 1, unicode: "👍\ufe0f", label: "thumbs up" },
  { group: 3, unicode: "🦉", label: "owl" },
]);
const emoji = [{ id: "7", name: "Wise_Owl", outside: false }];
const sets = [{ constellation: { id: "c", name: "night walkers" }, emoji, stickers: [] }];

beforeEach(() => {
  localStorage.clear();
  // Empty packs hold no drawing, so no test here depends on real picture files.
  vi.spyOn(window, "fetch").mockImplementation(async () => Response.json([]));
  host.answers("constellations.request", { ok: true, data: { sets } });
  vi.mocked(loadEmoji).mockResolvedValue(data);
});

async function open() {
  const onPick = vi.fn();
  await settle(() =>
    render(
      <EmojiPlace value="c">
        <Panel userId="wren" label="Add a reaction" onPick={onPick} onClose={() => {}} />
      </EmojiPlace>,
    ),
  );
  return onPick.mock.calls;
}

const namesIn = (role: string, name: string) =>
  within(screen.getByRole(role, { name }))
    .getAllByRole("button")
    .map((button) => button.getAttribute("aria-label"));
/**
 * Shift is held, yet the panel is opened without `allowMultiple`, so a pick still reports false
 * for staying open.
 */
const enter = () => fireEvent.keyDown(field("Find an emoji"), { key: "Enter", shiftKey: true });

test("custom emoji are found first, picked by their key, and not remembered", async () => {
  const picks = await open();
  expect(screen.getByTitle("night walkers").querySelector("span")?.dataset.letters).toBe("NI");
  await type("Find an emoji", "owl");
  // The custom emoji is found because its name is also split at the underscore, into "wise" and
  // "owl".
  expect(namesIn("group", "Search results")).toEqual([":Wise_Owl:", "owl"]);
  enter();

  await type("Find an emoji", " moth ");
  enter();
  expect(said("status")).toBe("No emoji match “moth”.");
  // One pick in all: the second Enter found no match and did nothing.
  expect([picks, getRecent("wren")]).toEqual([[[":Wise_Owl:#7", false]], []]);
});

test("recent emoji are shown once, however they are spelled", async () => {
  // Both spellings of the thumb lead to the same entry, which is kept once, and "unknown" leads to
  // none.
  for (const text of ["👍\ufe0f", "🦉", "👍", "unknown"]) addRecent("wren", text);
  await open();
  expect(namesIn("group", "Recently used")).toEqual(["thumbs up", "owl"]);
});

test("data that fails to load is owned up to, and its tabs stay away", async () => {
  vi.mocked(loadEmoji).mockRejectedValue(new Error("Unreadable"));
  await open();
  expect(said("status")).toBe("Emoji couldn't load. Close this and try again.");
  expect(namesIn("navigation", "Emoji categories")).toEqual(["night walkers"]);
});
