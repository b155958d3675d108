/*
 * Draws a slice of the chat's rows and passes on what the reader does to it. Gestures, keys and
 * scrolls go from the handlers here to the floating day, the scroller and the viewport, whose
 * `rows` store in turn says which items to draw. KeepPlace stands around the list, so that the
 * place is noted before new rows go in and handed back once they are there.
 */
import { type KeyboardEvent, type UIEvent, useEffect, useMemo, useState } from "react";
import { useStore } from "zustand";
import { MessagesSkeleton } from "../../../foundation/scenes/Skeletons";
import { MessageEntries } from "../../messages/MessageEntries";
import { Beginning } from "../banners/Beginning";
import { useChatState } from "../chat";
import type { ChatHands } from "../createChat";
import type { Feed } from "../feed/feed";
import { DayPill } from "./DayPill";
import { createFloatingDay } from "./floatingDay";
import { JumpButton } from "./JumpButton";
import { KeepPlace } from "./KeepPlace";
import styles from "./MessageList.module.css";
import { Receipt } from "./Receipt";
import { createRowKeys } from "./rowKeys";
import type { Place } from "./scroller";
import { Walking } from "./Walking";

/**
 * Subscribes on its own, so that the start and end of a load change this line and not the whole
 * list.
 */
function OlderLine({ feed }: { feed: Feed }) {
  const loadingOlder = useStore(feed.state, (state) => state.loadingOlder);
  return <p className={styles.older}>{loadingOlder && "Loading earlier messages…"}</p>;
}

/** The scrolling list, and what floats over it. */
export function MessageList({ hands }: { hands: ChatHands }) {
  const { chat, feed, viewport, jumps } = hands;
  const { scroller } = viewport;
  const { items, firstNumber, drawnFrom, drawnTo } = useStore(viewport.rows);
  // Skeletons show during a load as long as no loaded message is there: with no items, or with a
  // queued one first. A loaded first item has `pending` null, which falls through to `!last`, and
  // that is false.
  const loading = useStore(feed.state, (state) => state.loading);
  const loaded = useStore(feed.state, (state) => state.loaded);
  const hasMore = useStore(feed.state, (state) => state.hasMore);
  const inTrail = useChatState(({ threadMode }) => threadMode !== undefined);
  // The day and the row keys hold state between draws, so they are made once. The keys hold on to
  // the first `chat` and `viewport`: other `hands` need a new mount.
  const [day] = useState(createFloatingDay);
  const [rowKeys] = useState(() => createRowKeys(chat, viewport));
  // Without the memo each draw would make a new array, and the effect below would run each time.
  const drawn = useMemo(() => items.slice(drawnFrom, drawnTo), [items, drawnFrom, drawnTo]);
  // The row right above the slice: item 249 when `drawnFrom` is 250, and undefined at 0.
  const previous = items[drawnFrom - 1];
  const last = items.at(-1);

  useEffect(() => day.close, [day]);
  useEffect(() => {
    if (drawn.length > 0) viewport.fillScreen();
  }, [viewport, drawn]);

  // A due jump scrolls after the viewport has dealt with the new rows, so the jump has the last
  // word.
  function onDrawn(place: Place) {
    viewport.onDrawn(place);
    jumps.onDrawn();
  }

  function onGesture() {
    day.noteGesture();
    scroller.endGlide();
    viewport.onGesture();
  }

  function onKeyDown(event: KeyboardEvent) {
    // Typing is no scrolling, though a box that grows may move the list.
    if (event.target instanceof HTMLTextAreaElement) return;
    onGesture();
    // End on a focused row is left to the row keys; here it counts only on the list itself.
    if (event.key !== "End" || event.target !== event.currentTarget) return;
    // Near the bottom the browser's own End is enough.
    if (!viewport.below.getState().farUp) return;
    event.preventDefault();
    viewport.jumpToLatest();
  }

  function onScroll({ currentTarget }: UIEvent<HTMLElement>) {
    day.onScroll(currentTarget, previous?.message.createdAt);
    viewport.onScroll();
  }

  function onScrollEnd() {
    // The end of a glide is reported once more as a scroll, now that `isGliding` no longer holds.
    if (!scroller.isGliding()) return;
    scroller.endGlide();
    viewport.onScroll();
  }

  // The gates must stay direct siblings of the section, as the row keys find them as its previous
  // and next element. KeepPlace adds no element between them.
  return (
    <div className={styles.frame} {...rowKeys.keys}>
      {last && <span {...rowKeys.gate} />}
      <KeepPlace notePlace={scroller.notePlace} onDrawn={onDrawn}>
        <section
          ref={scroller.attach}
          className={styles.list}
          aria-label="Messages"
          // Whoever has no mouse scrolls from a row.
          tabIndex={last ? -1 : 0}
          onWheel={onGesture}
          onPointerDown={onGesture}
          onTouchMove={onGesture}
          onKeyDown={onKeyDown}
          onScroll={onScroll}
          onScrollEnd={onScrollEnd}
        >
          <div className={`${styles.content} ${inTrail ? styles.fromTop : ""}`}>
            {loading && (items[0]?.pending ?? !last) && <MessagesSkeleton />}
            {hasMore && <OlderLine feed={feed} />}
            {!hasMore && drawnFrom === 0 && <Beginning loaded={loaded} isEmpty={!last} />}
            <MessageEntries
              items={drawn}
              previous={previous}
              firstNumber={firstNumber + drawnFrom}
            />
            {last && drawnTo === items.length && (
              <div className={styles.end}>
                <Receipt last={last} />
              </div>
            )}
          </div>
        </section>
      </KeepPlace>
      {last && <span {...rowKeys.gate} />}
      <Walking hands={hands} rowKeys={rowKeys} />
      <DayPill day={day} />
      {!loading && <JumpButton viewport={viewport} />}
    </div>
  );
}
