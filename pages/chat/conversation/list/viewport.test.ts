/*
 * Runs a chat's viewport, scroller and jumps against a fake list, and checks which rows are drawn,
 * where a row stands on the screen and what the server is asked for. Nothing is laid out here, so
 * heights and offsets are worked out from the number of rows. `openList` ties a drawing function
 * to the store of the window; the tests then send messages, scroll, resize or make gestures
 * through its helpers. The fake list sends no scroll events and rows come in slices, so the helper
 * that scrolls also calls `onScroll` and waits.
 */
import { expect, test, vi } from "vitest";
import { REFUSED } from "../../../../bridge/records/ApiResult";
import { messagesFrom, serverHas, startChat } from "../../../../tests/pages/chat";
import { host, nimbro, settle } from "../../../../tests/pages/host";
import { wait } from "../../../../tests/pages/person";
import { stubResizes } from "../../../../tests/pages/resizes";

const ROW = 40;
/**
 * Ten rows fill the screen, so the lowest row in full sight has its top at 360, and a centred one
 * at 180.
 */
const SCREEN = 400;

/** Plays the browser and the list: rows of one height, drawn whenever the window changes. */
async function openList(count: number, pageSize = 50) {
  vi.useFakeTimers();
  const asked = serverHas(messagesFrom(1, count), pageSize);
  const hands = await startChat();
  const { viewport, jumps } = hands;
  const list = document.body.appendChild(document.createElement("div"));
  const box = { extra: 0, offset: 0 };
  const height = () => list.children.length * ROW + box.extra;
  // Clamped at each reading, so that a list that gets shorter moves its offset, as in a browser.
  const offset = () => Math.max(0, Math.min(box.offset, height() - SCREEN));
  Object.defineProperties(list, {
    clientHeight: { value: SCREEN },
    scrollHeight: { get: height },
    scrollTop: {
      get: offset,
      // Stored already clamped: content that grows later leaves the list where it was, even after
      // a move to Infinity.
      set: (to) => Object.assign(box, { offset: Math.min(to, height() - SCREEN) }),
    },
    scrollTo: { value: ({ top }: { top: number }) => Object.assign(box, { offset: top }) },
  });

  const elements = new Map<string, HTMLElement>();
  // With an offset of 1000, m26 at index 25 stands at 25 * 40 - 1000 = 0. A row that is not drawn
  // counts as index -1.
  const topOf = (row?: Element) => [...list.children].indexOf(row as Element) * ROW - offset();
  function rowFor(key: string): HTMLElement {
    // One element per key, however often it is drawn: `keepPlace` gives up on a noted row that is
    // no longer connected.
    const row = elements.get(key) ?? document.createElement("div");
    row.dataset.messageId = key;
    row.getBoundingClientRect = () => new DOMRect(0, topOf(row), 100, ROW);
    elements.set(key, row);
    return row;
  }
  function draw(): void {
    // Has to come before the rows are replaced, as the noted edge depends on the children and the
    // offset of this moment.
    const place = viewport.scroller.notePlace();
    const { items, drawnFrom, drawnTo } = viewport.rows.getState();
    list.replaceChildren(...items.slice(drawnFrom, drawnTo).map(({ key }) => rowFor(key)));
    viewport.onDrawn(place);
    jumps.onDrawn();
  }
  // Before `attach`, which creates its ResizeObserver at once.
  const onResize = stubResizes();
  viewport.scroller.attach(list);
  viewport.rows.subscribe(draw);
  draw();
  await wait(3000);

  return {
    ...hands,
    asked,
    box,
    drawn: () => list.children.length,
    topOf: (key: string) => topOf(elements.get(key)),
    growBy(extra: number): void {
      box.extra += extra;
      onResize();
    },
    /** Gives back its end. */
    edit(key: string): () => void {
      const editor = document.createElement("textarea");
      editor.getBoundingClientRect = () => rowFor(key).getBoundingClientRect();
      // Inside its row, since the scroller takes a focused textarea for an open editor only if the
      // list contains it.
      rowFor(key).append(editor);
      // Drawing anew takes the real focus away here, which React does not.
      const focus = vi.spyOn(document, "activeElement", "get").mockReturnValue(editor);
      return () => focus.mockRestore();
    },
    async scrollTo(to: number) {
      list.scrollTop = to;
      await settle(viewport.onScroll);
      await wait(3000);
    },
  };
}

const arrives = async (from: number, to: number) => {
  for (const message of messagesFrom(from, to)) await host.sends({ type: "message:new", message });
  await wait(100);
};
const reads = () => host.calls("conversations.markRead").length;

test("a reader further up stays in place, and new messages are counted until they are seen", async () => {
  const list = await openList(150, 150);
  await list.scrollTo(1000);
  await arrives(151, 190);
  expect([list.topOf("m26"), list.viewport.below.getState(), reads()]).toEqual([
    0,
    { farUp: true, newBelow: 40 },
    1,
  ]);

  // Leaves 119 pixels below, just within the band of 120 where moving down makes the list follow
  // again.
  await list.scrollTo(190 * ROW - SCREEN - 119);
  expect([list.viewport.below.getState(), reads()]).toEqual([{ farUp: false, newBelow: 0 }, 2]);
  await arrives(191, 191);
  expect([list.topOf("m191"), reads()]).toEqual([SCREEN - ROW, 3]);
});

test("what closes above the list moves no rows, but those that it had pushed", async () => {
  const list = await openList(150, 150);
  const at = (top: number) => {
    const box = new DOMRect(0, top, 100, SCREEN);
    Object.assign(list.viewport.scroller.list() ?? {}, { getBoundingClientRect: () => box });
    list.growBy(0);
    return list.box.offset;
  };
  at(44);
  await list.scrollTo(1000);
  // The first closing takes its 44 pixels off the offset of 1000. Opening then pushes the rows
  // down by 44, and the next closing only undoes that, so the offset stays.
  expect([at(0), at(44), at(0)]).toEqual([956, 956, 956]);
});

test("content that grows under a list at its bottom does not make it let go", async () => {
  const list = await openList(50);
  // Set without a resize, so that only `readOffset` runs, and finds the offset unmoved.
  list.box.extra = 300;
  list.viewport.onScroll();
  expect(list.viewport.scroller.isFollowing()).toBe(true);
});

test("the top draws the loaded rows, then loads older ones, and nothing in sight moves", async () => {
  const list = await openList(400, 200);
  await list.scrollTo(0);
  expect([list.drawn(), list.topOf("m251"), list.asked()]).toEqual([200, 0, [null]]);
  await list.scrollTo(0);
  // With the loaded rows used up, the page before m201 is asked for. Eight of its rows are drawn
  // although the reader scrolls no further.
  expect([list.drawn(), list.topOf("m201"), list.asked()]).toEqual([208, 0, [null, "m201"]]);
  await list.scrollTo(0);
  // The third visit to the top fills the window with its 300 rows, m93 to m392, and drops the last
  // eight. The bottom reached here is therefore not the end of the chat, and the list does not
  // follow, even once the rest is drawn.
  await list.scrollTo(Infinity);
  expect([list.topOf("m392"), list.viewport.scroller.isFollowing()]).toEqual([SCREEN - ROW, false]);
  await settle(list.viewport.jumpToLatest);
  await wait(2000);
  expect([list.drawn(), list.topOf("m400")]).toEqual([300, SCREEN - ROW]);
});

/** A reader at the top, whose older page is on its way. */
async function awaitOlderPage() {
  const list = await openList(100);
  const failures: (() => void)[] = [];
  const messages = vi.mocked(nimbro.conversations.messages);
  const whenBroken = () =>
    new Promise<typeof REFUSED>((resolve) => failures.push(() => resolve(REFUSED)));
  // Holds back a single answer until `fail`; later calls reach the server of `openList` again.
  messages.mockImplementationOnce(whenBroken);
  await list.scrollTo(0);
  return {
    ...list,
    breakAgain: () => messages.mockImplementationOnce(whenBroken),
    fail: async () => {
      await settle(failures.shift());
      await wait(1000);
    },
    /** Turns the wheel several times in a row, where the list can't scroll any further. */
    async roll() {
      // Turns 100 ms apart are closer than the pause of 150, and count as one gesture. The wait
      // afterwards makes the next roll a new one.
      for (let turn = 0; turn < 5; turn++) {
        await settle(list.viewport.onGesture);
        await wait(100);
      }
      await wait(1000);
    },
    olderAsked: () => list.asked().filter((before) => before === "m51").length,
  };
}

test("after a failed older page each gesture asks once more, and scrolling alone does not", async () => {
  const list = await awaitOlderPage();
  await list.fail();
  await list.scrollTo(10);
  await list.scrollTo(0);
  expect(list.olderAsked()).toBe(1);

  list.breakAgain();
  await list.roll();
  await list.fail();
  expect([list.olderAsked(), list.topOf("m51")]).toEqual([2, 0]);
  await list.roll();
  expect([list.olderAsked(), list.feed.state.getState().hasMore]).toEqual([3, false]);
});

test.each(["after", "before"])(
  "a line that is back %s the failure brings the older page",
  async (when) => {
    const list = await awaitOlderPage();
    if (when === "after") await list.fail();
    await host.sends({ type: "connection", connected: true });
    await wait(1000);
    // While the page was pending, the line could only permit another try, which `loadOlder` makes
    // when the failure arrives.
    if (when === "before") await list.fail();
    expect([list.olderAsked(), list.feed.state.getState().hasMore]).toEqual([2, false]);
  },
);

test("new messages push an open editor no further than to the top, and are counted", async () => {
  const list = await openList(50);
  list.edit("m47");
  const seen = () => [list.topOf("m47"), list.viewport.below.getState().newBelow];
  await arrives(51, 54);
  list.viewport.onScroll();
  // 54 rows give an offset of 1760, and m47 begins at 1840.
  expect(seen()).toEqual([80, 0]);

  // Eight pixels of the next have no room. The reader looks at them, and is not sent back.
  await arrives(55, 55);
  // The bottom would put m47 at 40, but its editor is held at 48.
  expect(seen()).toEqual([48, 1]);
  await list.scrollTo(Infinity);
  expect(seen()).toEqual([40, 0]);
  await arrives(56, 92);
  expect(seen()).toEqual([40, 37]);
});

test("a list that a growing editor has held follows its bottom again afterwards", async () => {
  const list = await openList(50);
  const endEdit = list.edit("m42");
  list.growBy(300);
  // Following the bottom would have put m42 at -260. Held, the list is 300 pixels from its bottom
  // and lets go.
  expect(list.topOf("m42")).toBe(40);
  endEdit();
  list.growBy(-300);
  // The shrinking brought the bottom back, so the list follows again and these 20 pixels move m42.
  list.growBy(20);
  expect(list.topOf("m42")).toBe(20);
});

test("a list so short that its top still counts as its bottom loads older messages", async () => {
  const list = await openList(24, 12);
  // Twelve rows are 480 pixels high: the top is only 80 from the bottom.
  await list.scrollTo(0);
  expect([list.viewport.scroller.isFollowing(), list.asked()]).toEqual([true, [null, "m13"]]);
});

test("on the way up an older page is drawn in later frames, and nothing in sight moves", async () => {
  const list = await openList(100);
  list.viewport.scroller.list()?.scrollTo({ top: 15 * ROW });
  await settle(list.viewport.scroller.readOffset);
  await settle(list.feed.loadOlder);
  expect([list.drawn(), list.topOf("m66")]).toEqual([50, 0]);
  await wait(100);
  // The reader is 600 pixels down, more than a screen, so the eight rows come in two thin slices.
  expect([list.drawn(), list.topOf("m66")]).toEqual([58, 0]);
});

test("the search loads pages back to the latest request, and centres and lights it", async () => {
  const list = await openList(600);
  const { store, findMessage } = list.chat;
  await settle(() => {
    findMessage("m1");
    findMessage("m130");
  });
  // Twenty rows above the message and thirty from it on.
  expect([list.drawn(), list.topOf("m130"), store.getState().highlightId]).toEqual([
    50,
    (SCREEN - ROW) / 2,
    "m130",
  ]);
  await wait(2400);
  expect(store.getState()).toMatchObject({ highlightId: null, notice: null });
});

test("the search finds a message that no event has brought yet", async () => {
  const list = await openList(120);
  const asked = serverHas(messagesFrom(1, 121));
  await settle(() => list.chat.findMessage("m121"));
  expect([list.chat.store.getState().highlightId, asked()]).toEqual(["m121", [null]]);
});

test("a quote leads back to a row that the reader has scrolled through", async () => {
  const list = await openList(600, 600);
  for (let turn = 0; turn < 5; turn++) await list.scrollTo(0);
  // Once the window is full, rows drawn below push out as many at the top: m10 stays loaded, but
  // is no longer drawn.
  for (let turn = 0; turn < 5; turn++) await list.scrollTo(Infinity);
  await settle(() => list.chat.jumpTo("m10"));
  expect(list.chat.store.getState()).toMatchObject({ highlightId: "m10", notice: null });
});

test.each([
  ["jumpTo", "m1", "That message is further back. Scroll up to load it."],
  ["findMessage", "gone", "Couldn't find that message. It may have been deleted."],
] as const)("%s says when it can't show %s", async (jump, id, notice) => {
  // Only the newest 50 are loaded at first, so m1 is not among them.
  const { chat } = await openList(120);
  await settle(() => chat[jump](id));
  expect(chat.store.getState().notice).toBe(notice);
});
