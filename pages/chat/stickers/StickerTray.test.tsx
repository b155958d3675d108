import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { host, settle } from "../../../tests/pages/host";
import { press, said } from "../../../tests/pages/person";
import { EmojiPlace } from "../../foundation/emoji/custom/place";
import { StickerTray } from "./StickerTray";

const NOTHING_YET = "Your stickers show up here.";
const refusal = { ok: false, error: "invalid", message: "Not today." } as const;
const stickers = (...ids: string[]) => ({ ok: true as const, data: ids.map((id) => ({ id })) });

const shown = () =>
  screen
    .queryAllByRole("button", { name: "Send sticker" })
    .map((sticker) => sticker.querySelector("img")?.src.split("/").at(-1));
const photo = new File(["pond"], "pond.png", { type: "image/png" });
const choose = (container: HTMLElement) =>
  settle(() =>
    fireEvent.change(container.querySelector("input") ?? container, { target: { files: [photo] } }),
  );

test("a new sticker goes first, whichever answer comes first", async () => {
  const list = host.holds("stickers.list");
  const onPick = vi.fn();
  const { container } = render(<StickerTray onPick={onPick} />);
  const made = host.holds("stickers.make");
  await choose(container);
  expect(screen.getByRole("button").textContent).toBe("Cutting it out…");
  await made({ ok: true, data: { id: "new" } });
  await list(stickers("new", "old"));
  expect(shown()).toEqual(["new", "old"]);

  host.answers("stickers.make", refusal);
  await choose(container);
  expect([said("alert"), shown()]).toEqual(["Not today.", ["new", "old"]]);
  await settle(() => fireEvent.click(screen.getAllByTitle("Send")[1] ?? container));
  expect(onPick.mock.calls).toEqual([[{ id: "old" }]]);
});

test("a deleted sticker goes at once, and is back at the next visit when that failed", async () => {
  host.answers("stickers.list", stickers("moth"));
  host.answers("stickers.remove", refusal);
  const { unmount } = render(<StickerTray onPick={() => {}} />);
  await settle();
  await press("Delete sticker");
  expect([shown(), said("alert"), screen.queryByText(NOTHING_YET) !== null]).toEqual([
    [],
    "Not today.",
    true,
  ]);
  expect(document.activeElement?.textContent).toBe("Make a sticker");
  unmount();
  await settle(() => render(<StickerTray onPick={() => {}} />));
  expect(shown()).toEqual(["moth"]);
});

test("constellations offer the stickers that may be used here", async () => {
  const aSet = (name: string, ...own: [name: string, outside: boolean][]) => ({
    constellation: { id: name, name },
    emoji: [],
    stickers: own.map(([name, outside]) => ({ id: name, name, outside })),
  });
  const sets = [
    aSet("Pond", ["newt", false], ["reed", true]),
    aSet("Walks", ["owl", false]),
    aSet("Bare"),
  ];
  host.answers("constellations.request", { ok: true, data: { sets } });
  const onPickCx = vi.fn();
  await settle(() =>
    render(
      <EmojiPlace value="Walks">
        <StickerTray onPick={() => {}} onPickCx={onPickCx} />
      </EmojiPlace>,
    ),
  );
  expect(screen.getAllByRole("region").map((set) => set.textContent)).toEqual(["Walks", "Pond"]);
  expect(screen.queryByTitle("newt")).toBeNull();
  await press("Send sticker: reed");
  expect(onPickCx.mock.calls).toEqual([["reed"]]);
});
