import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { Gif } from "../../../bridge/records/Gif";
import { host, settle } from "../../../tests/pages/host";
import { field, press, said, type, wait } from "../../../tests/pages/person";
import { aMessage } from "../../../tests/records";
import { GifMessage } from "./GifMessage";
import { GifPicker } from "./GifPicker";

/**
 * The title equals the id, so shown() can tell the GIFs apart. The default is a square.
 */
const aGif = (id: string, height = 100): Gif => ({ id, title: id, width: 100, height });
const aPage = (gifs: Gif[], next: number | null = null) => ({
  ok: true as const,
  data: { gifs, next },
});
const failure = (message: string) => ({ ok: false, error: "unreachable", message }) as const;

/**
 * Reads in document order: the whole left column, then the right. Hidden buttons are not found by
 * role, so the list is empty while the stickers show.
 */
const shown = () =>
  screen.queryAllByRole("button", { name: /^Send GIF/ }).map(({ title }) => title);
const asked = () => host.calls("chat.gifs");
/**
 * Looks the scroller up afresh, because it is replaced when the answer belongs to other words.
 * Without layout its measures are 0, so any scroll counts as near the end.
 */
const scrollNow = () =>
  fireEvent.scroll(screen.getByText(/^(Trending|Results)$/).nextElementSibling ?? window);
const scroll = () => settle(scrollNow);

/**
 * The timers are faked before the first render, or the search's pause would run on the real clock.
 * The array returned is the mock's own, so picks made later turn up in it.
 */
async function open() {
  vi.useFakeTimers();
  const onPick = vi.fn();
  const rest = { onPickSticker: vi.fn(), onPickCxSticker: vi.fn(), onClose: vi.fn() };
  await settle(() => render(<GifPicker anchor={document.body} onPick={onPick} {...rest} />));
  return onPick.mock.calls;
}

test("what is trending comes page by page, in columns of like height", async () => {
  host.answers("chat.gifs", aPage([aGif("tall1", 300), aGif("flat1"), aGif("flat2")], 3));
  const picked = await open();
  expect(document.activeElement).toBe(field("Search GIFs"));
  await wait(0);
  expect(shown()).toEqual(["tall1", "flat1", "flat2"]);

  const second = host.holds("chat.gifs");
  await scroll();
  // The second scroll finds the same list already being continued and asks for nothing.
  await scroll();
  // flat2 comes again and flat3 comes twice, yet each is shown once. The right column grows from 2
  // to 3 with flat3, and the tie at 3 sends flat4 left.
  await second(aPage([aGif("flat2"), aGif("flat3"), aGif("flat4"), aGif("flat3")], 6));
  expect(shown()).toEqual(["tall1", "flat4", "flat1", "flat2", "flat3"]);
  host.answers("chat.gifs", failure("The line is down."));
  await scroll();
  // A page that failed is not asked for again, so offset 6 appears once below; the GIFs stay and
  // no notice replaces them.
  await scroll();
  expect(asked()).toEqual([
    ["", 0],
    ["", 3],
    ["", 6],
  ]);
  expect([shown().length, said("status")]).toEqual([5, undefined]);

  await press("Send GIF: flat3");
  expect(picked).toEqual([[aGif("flat3")]]);
});

test("only the newest words count, and they outlive a look at the stickers", async () => {
  host.answers("chat.gifs", aPage([aGif("trend")], 24));
  await open();
  await wait(0);
  const slowPage = host.holds("chat.gifs");
  await scroll();
  await type("Search GIFs", "ot");
  await wait(349);
  // Typing again restarts the 350 ms pause, so "ot" is never sent. The two calls so far are the
  // trending pages.
  await type("Search GIFs", "otter");
  await wait(349);
  expect(asked()).toHaveLength(2);
  const otters = host.holds("chat.gifs");
  await wait(1);
  expect(asked().at(-1)).toEqual(["otter", 0]);
  // This page continues the trending list, which is no longer what is asked, so it is dropped.
  await slowPage(aPage([aGif("late1")]));
  expect(shown()).toEqual(["trend"]);
  await otters(aPage([aGif("otter")]));
  expect([shown(), screen.queryByText("Results") !== null]).toEqual([["otter"], true]);

  await settle(() => fireEvent.click(screen.getByRole("tab", { name: "Stickers" })));
  expect(shown()).toEqual([]);
  await settle(() => fireEvent.click(screen.getByRole("tab", { name: "GIFs" })));
  expect([shown(), field("Search GIFs").value]).toEqual([["otter"], "otter"]);
});

test("a scroll does not undo the search that begins in the same moment", async () => {
  host.answers("chat.gifs", aPage([aGif("trend")], 24));
  await open();
  await wait(0);
  await type("Search GIFs", "otter");
  // Timer and scroll share one settle, so the scroll meets a list that still answers the empty
  // words. loadMore sees that they differ from the query and asks for no second trending page.
  await settle(() => {
    vi.advanceTimersByTime(350);
    scrollNow();
  });
  expect(asked()).toEqual([
    ["", 0],
    ["otter", 0],
  ]);
});

test("nothing found, and a search that fails, are told until there are other words", async () => {
  host.answers("chat.gifs", aPage([]));
  await open();
  await type("Search GIFs", " moths ");
  await wait(350);
  expect(said("status")).toBe("No GIFs for “moths”. Try another word.");
  host.answers("chat.gifs", failure("The line is down."));
  await type("Search GIFs", "moth");
  // The notice goes on quoting the old words until the pause is over and the new ones are asked.
  expect(said("status")).toBe("No GIFs for “moths”. Try another word.");
  await wait(350);
  expect(said("status")).toBe("The line is down.");
  host.answers("chat.gifs", aPage([aGif("trend")]));
  await press("Clear search");
  await wait(0);
  expect([shown(), document.activeElement]).toEqual([["trend"], field("Search GIFs")]);
});

test("a message's GIF keeps its place when its picture fails", () => {
  // Fitted into 280, a GIF of 560 by 280 is halved to 280 by 140.
  const message = aMessage({ gif: { id: "aB3dE", title: "Otter", width: 560, height: 280 } });
  render(<GifMessage message={message} body="" queued={false} title={undefined} />);
  fireEvent.error(screen.getByAltText("Otter"));
  const { textContent, style } = screen.getByTitle("Otter");
  expect([textContent, style.aspectRatio]).toEqual(["GIF couldn’t load", "280 / 140"]);
});
