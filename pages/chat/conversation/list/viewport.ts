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

export type Viewport = ReturnType<typeof createViewport>;

interface Needs extends Pick<Chat, "store" | "outboxKey" | "handleFailure"> {
  feed: Feed;
  markRead: () => void;
}

export function createViewport({ store, outboxKey, handleFailure, feed, markRead }: Needs) {
  const scroller = createScroller(() => reachesEnd(rows.getState()));
  let { messages } = store.getState();
  let queue = outboxOf(outboxKey);
  const itemsNow = () => shownItems(messages, queue, store.getState().me.id);

  const rows = createStore<RowWindow>(() => newestOf(itemsNow()));
  const below = createStore(() => ({ farUp: false, newBelow: 0 }));
  let cancelSlice: (() => void) | undefined;
  let cancelReach: (() => void) | undefined;

  function updateItems(): void {
    if (messages === store.getState().messages && queue === outboxOf(outboxKey)) return;
    messages = store.getState().messages;
    queue = outboxOf(outboxKey);
    rows.setState((old) => withItems(old, itemsNow(), scroller.isFollowing()));
    if (messages.length === 0) toLatest({ smooth: false });
  }

  async function loadOlder(): Promise<void> {
    if (feed.state.getState().loadingOlder) return;
    const answer = await feed.loadOlder();
    if (answer && !answer.ok) handleFailure(answer);
  }

  function reachTop(list: HTMLElement): void {
    const { start, drawnFrom } = rows.getState();
    const lead = scroller.isFollowing() ? 0 : LEAD_SCREENS * list.clientHeight;
    const band = Math.max(TOP_BAND, lead);
    if (list.scrollTop >= band || drawnFrom > start || scroller.isGliding()) return;
    if (start > 0) rows.setState((old) => widenedBy(old, WINDOW_STEP));
    else void loadOlder();
  }

  function reachBottom(list: HTMLElement): void {
    if (reachesEnd(rows.getState()) || scroller.isGliding()) return;
    if (distanceToBottom(list) < LEAD_SCREENS * list.clientHeight) rows.setState(withSliceBelow);
  }

  function readNewBelow(): void {
    if (below.getState().newBelow === 0) return;
    below.setState({ newBelow: 0 });
    markRead();
  }

  function lookBelow(list: HTMLElement): void {
    const farUp = !reachesEnd(rows.getState()) || distanceToBottom(list) > list.clientHeight;
    if (farUp !== below.getState().farUp) below.setState({ farUp });
    if (scroller.isFollowing()) readNewBelow();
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
      if (hasRoom(list)) rows.setState(withSliceAbove);
      else cancelSlice = afterPaint(() => rows.setState(withSliceAbove));
    },

    onScroll(): void {
      const list = scroller.list();
      if (!list) return;
      scroller.readOffset();
      lookBelow(list);
      // Between two frames, where new rows hold up no scrolling.
      cancelReach ??= afterPaint(() => {
        cancelReach = undefined;
        // Read later, a move to the last drawn row would pass for one to the end of the chat.
        scroller.readOffset();
        reachTop(list);
        reachBottom(list);
      });
    },

    /** A list that is too short to scroll would never ask for more. */
    fillScreen(): void {
      const list = scroller.list();
      if (list && hasRoom(list)) reachTop(list);
    },

    /** Others have written this many messages. */
    onIncoming(count: number): void {
      if (scroller.isFollowing()) markRead();
      else below.setState(({ newBelow }) => ({ newBelow: newBelow + count }));
    },

    drawAround: (index: number) => rows.setState((old) => around(old, index)),

    followBottom: () => toLatest({ smooth: false }),
    jumpToLatest: () => toLatest({ smooth: true }),
  };
}
