// What the reader sees of a chat: the window of rows, as it answers to messages and to scrolling.
import { createStore } from "zustand";
import { WINDOW_STEP } from "../../basics/limits";
import { outboxOf, watchOutbox } from "../../basics/outbox";
import type { Chat } from "../chat";
import type { Feed } from "../feed/feed";
import { afterPaint } from "./afterPaint";
import { distanceToBottom, hasRoom } from "./geometry";
import { shownItems } from "./items";
import {
  around,
  atLatest,
  newestOf,
  type RowWindow,
  reachesEnd,
  THIN_SLICE,
  widenedBy,
  withItems,
  withSliceAbove,
  withSliceBelow,
} from "./rowWindow";
import { createScroller, type Place } from "./scroller";

/** This near to its top, the list draws or loads more. */
const TOP_BAND = 80;
/** For a reader on the way, rows are drawn this far ahead, so that the wheel never meets an edge. */
const LEAD_SCREENS = 2;
/** Turns of the wheel and presses of a held key that follow one another faster are one gesture. */
const GESTURE_PAUSE_MS = 150;

export type Viewport = ReturnType<typeof createViewport>;

interface Needs extends Pick<Chat, "store" | "outboxKey"> {
  feed: Feed;
  markRead: () => void;
}

export function createViewport({ store, outboxKey, feed, markRead }: Needs) {
  const scroller = createScroller(() => reachesEnd(rows.getState()));
  let { messages } = store.getState();
  let queue = outboxOf(outboxKey);
  const itemsNow = () => shownItems(messages, queue, store.getState().me.id);

  const rows = createStore<RowWindow>(() => newestOf(itemsNow()));
  const below = createStore(() => ({ farUp: false, newBelow: 0 }));
  let cancelSlice: (() => void) | undefined;
  let cancelReach: (() => void) | undefined;
  /** After a page that failed, the next waits for a new gesture, or for the server to answer again. */
  let mayLoadOlder = true;
  let gestureAt = -Infinity;

  function updateItems(): void {
    if (messages === store.getState().messages && queue === outboxOf(outboxKey)) return;
    messages = store.getState().messages;
    queue = outboxOf(outboxKey);
    const old = rows.getState();
    const next = withItems(old, itemsNow(), scroller.followsFreely());
    // The top row loses its divider to an older page. Where there is no offset to take that from,
    // only rows above it can make up for it.
    const gotOlder = old.drawnFrom === 0 && next.drawnFrom > 0 && !scroller.isFollowing();
    const isAtTop = gotOlder && (scroller.list()?.scrollTop ?? 0) < 2 * TOP_BAND;
    rows.setState(isAtTop ? withSliceAbove(next) : next);
    if (messages.length === 0) toLatest({ smooth: false });
  }

  async function loadOlder(): Promise<void> {
    if (!mayLoadOlder || feed.state.getState().loadingOlder) return;
    mayLoadOlder = false;
    const answer = await feed.loadOlder();
    if (!answer || answer.ok) mayLoadOlder = true;
    else if (mayLoadOlder) reachSoon();
  }

  function retryOlder(): void {
    if (mayLoadOlder) return;
    mayLoadOlder = true;
    reachSoon();
  }

  /** Thin for a reader who has more than a screen to go to the edge of the drawn rows. */
  const sliceFor = (list: HTMLElement, toGo: number) =>
    !scroller.isFollowing() && toGo > list.clientHeight ? THIN_SLICE : undefined;

  function reachTop(list: HTMLElement): void {
    const { start, drawnFrom } = rows.getState();
    const lead = scroller.isFollowing() ? 0 : LEAD_SCREENS * list.clientHeight;
    const band = Math.max(TOP_BAND, lead);
    if (list.scrollTop >= band || drawnFrom > start || scroller.isGliding()) return;
    if (start > 0)
      rows.setState((old) => widenedBy(old, WINDOW_STEP, sliceFor(list, list.scrollTop)));
    else void loadOlder();
  }

  function reachBottom(list: HTMLElement): void {
    if (reachesEnd(rows.getState()) || scroller.isGliding()) return;
    const toGo = distanceToBottom(list);
    if (toGo >= LEAD_SCREENS * list.clientHeight) return;
    rows.setState((old) => withSliceBelow(old, sliceFor(list, toGo)));
  }

  /** Between two frames, where new rows hold up no scrolling. */
  function reachSoon(): void {
    cancelReach ??= afterPaint(() => {
      cancelReach = undefined;
      // Read later, a move to the last drawn row would pass for one to the end of the chat.
      scroller.readOffset();
      const list = scroller.list();
      if (!list) return;
      reachTop(list);
      reachBottom(list);
    });
  }

  function readNewBelow(): void {
    if (below.getState().newBelow === 0) return;
    below.setState({ newBelow: 0 });
    markRead();
  }

  function lookBelow(list: HTMLElement): void {
    const distance = distanceToBottom(list);
    const farUp = !reachesEnd(rows.getState()) || distance > list.clientHeight;
    if (farUp !== below.getState().farUp) below.setState({ farUp });
    // An open editor may keep the newest messages out of sight.
    if (distance <= 1 ? scroller.isFollowing() : scroller.followsFreely()) readNewBelow();
  }

  function toLatest({ smooth }: { smooth: boolean }): void {
    const before = rows.getState();
    rows.setState(atLatest);
    scroller.toBottom({ smooth: smooth && rows.getState() === before });
    readNewBelow();
  }

  return {
    rows,
    below,
    scroller,

    start(): () => void {
      const ends = [store.subscribe(updateItems), watchOutbox(updateItems)];
      updateItems();
      return () => {
        for (const end of ends) end();
        cancelSlice?.();
        cancelReach?.();
        cancelReach = undefined;
      };
    },

    /** The rows have changed, and are not painted yet. */
    onDrawn(place: Place): void {
      scroller.keepPlace(place);
      const list = scroller.list();
      if (!list) return;
      lookBelow(list);
      const { start, drawnFrom } = rows.getState();
      cancelSlice?.();
      if (drawnFrom <= start) return;
      const drawSlice = () =>
        rows.setState((old) => withSliceAbove(old, sliceFor(list, list.scrollTop)));
      if (hasRoom(list)) drawSlice();
      else cancelSlice = afterPaint(drawSlice);
    },

    onScroll(): void {
      const list = scroller.list();
      if (!list) return;
      scroller.readOffset();
      lookBelow(list);
      // Each new message scrolls a list that follows its bottom, which has no rows to reach for.
      if (scroller.isFollowing() && list.scrollTop >= TOP_BAND) return;
      reachSoon();
    },

    /** At the very top, a reader who wants more causes no scroll. */
    onGesture(): void {
      const now = performance.now();
      const isNew = now - gestureAt > GESTURE_PAUSE_MS;
      gestureAt = now;
      if (!isNew) return;
      feed.retry();
      retryOlder();
    },

    retryOlder,

    /** A list that is too short to scroll would never ask for more. */
    fillScreen(): void {
      const list = scroller.list();
      if (list && hasRoom(list)) reachTop(list);
    },

    /** Others have written this many messages. */
    onIncoming(count: number): void {
      if (scroller.followsFreely()) markRead();
      else below.setState(({ newBelow }) => ({ newBelow: newBelow + count }));
    },

    drawAround: (index: number) => rows.setState((old) => around(old, index)),

    followBottom: () => toLatest({ smooth: false }),
    jumpToLatest: () => toLatest({ smooth: true }),
  };
}
