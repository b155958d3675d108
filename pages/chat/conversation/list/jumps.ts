// Showing one message: one that is in the window, or any, through as many older pages as it takes.
import type { Chat } from "../chat";
import type { Feed } from "../feed/feed";
import { PAGES_MAX } from "../feed/fetchPages";
import { createTimer } from "../timer";
import { rowOf } from "./geometry";
import type { Viewport } from "./viewport";

const QUOTE_HIGHLIGHT_MS = 1600;
const FOUND_HIGHLIGHT_MS = 2400;
/** Of the free room, what lies above the row that is shown. */
const CENTRED = 1 / 2;
const BELOW_WHAT_WAS_READ = 1 / 3;

interface Needs extends Pick<Chat, "store" | "showNotice"> {
  feed: Feed;
  viewport: Viewport;
}

export function createJumps({ store, showNotice, feed, viewport }: Needs) {
  const fading = createTimer();
  let attempt = 0;
  /** To be looked for as soon as the first page is there. */
  let postponed: string | null = null;
  /** To be shown as soon as its row is drawn. */
  let due: { messageId: string; smooth: boolean; highlightMs: number; above: number } | null = null;

  const indexOf = (messageId: string) =>
    viewport.rows.getState().items.findLastIndex(({ key }) => key === messageId);

  function isDrawn(messageId: string): boolean {
    const index = indexOf(messageId);
    const { drawnFrom, drawnTo } = viewport.rows.getState();
    return index >= drawnFrom && index < drawnTo;
  }

  function show(messageId: string, highlightMs: number, above = CENTRED): void {
    due = { messageId, highlightMs, above, smooth: isDrawn(messageId) };
    viewport.drawAround(indexOf(messageId));
  }

  function showDue(): void {
    const { scroller } = viewport;
    const list = scroller.list();
    const row = due && list && rowOf(list, due.messageId);
    if (!due || !row) return;
    scroller.bring(row, due);
    store.setState({ highlightId: due.messageId });
    fading.set(() => store.setState({ highlightId: null }), due.highlightMs);
    due = null;
  }

  async function search(messageId: string, above?: number): Promise<void> {
    const mine = ++attempt;
    postponed = feed.state.getState().loading ? messageId : null;
    if (postponed) return;

    if (indexOf(messageId) < 0) await feed.loadNewest();
    if (mine !== attempt) return;

    let pages = 0;
    while (indexOf(messageId) < 0 && pages++ < PAGES_MAX) {
      const answer = await feed.loadOlder();
      if (mine !== attempt) return;
      if (!answer?.ok) break;
    }

    if (indexOf(messageId) < 0) showNotice("Couldn't find that message. It may have been deleted.");
    else show(messageId, FOUND_HIGHLIGHT_MS, above);
  }

  return {
    findMessage: (messageId: string) => void search(messageId),

    showFirstNew(): void {
      const { firstNewId } = store.getState();
      if (firstNewId) void search(firstNewId, BELOW_WHAT_WAS_READ);
    },

    jumpTo(messageId: string): void {
      // What a reader further up has scrolled through stays in reach, drawn or not.
      const reach = viewport.scroller.isFollowing() ? viewport.rows.getState().start : 0;
      if (indexOf(messageId) < reach) {
        showNotice("That message is further back. Scroll up to load it.");
        return;
      }
      attempt++;
      show(messageId, QUOTE_HIGHLIGHT_MS);
    },

    onDrawn: showDue,

    start(): () => void {
      const stop = feed.state.subscribe(({ loading }) => {
        if (postponed && !loading) void search(postponed);
      });
      // The Up key may begin an edit of a message that is loaded but has no row.
      const stopEdits = store.subscribe(({ editingId: id }, old) => {
        if (id && id !== old.editingId && indexOf(id) >= 0 && !isDrawn(id))
          show(id, QUOTE_HIGHLIGHT_MS);
      });
      return () => {
        stop();
        stopEdits();
        attempt++;
        fading.clear();
      };
    },
  };
}
