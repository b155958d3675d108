import { useMemo } from "react";
import { useStore } from "zustand";
import { RowBoundary } from "../../foundation/RowBoundary";
import { useAfterChange } from "../../foundation/useAfterChange";
import { isSoonAfter } from "../basics/times";
import { useChatState } from "../conversation/chat";
import type { ChatHands } from "../conversation/createChat";
import { rowOf } from "../conversation/list/geometry";
import { BrokenLine } from "../messages/Lines";
import styles from "./MiniChat.module.css";
import { MiniMessage } from "./MiniMessage";

/** As many as the server sends at first. What lies further back is for the large view. */
const ROWS_MAX = 50;

/** The newest messages. The list goes to its end with each that comes, or shows the one that is lit. */
export function MiniList({ hands }: { hands: ChatHands }) {
  const { chat, feed, viewport } = hands;
  const { scroller } = viewport;
  const items = useStore(viewport.rows, (rows) => rows.items);
  const litId = useChatState(({ highlightId }) => highlightId);
  const shown = useMemo(
    () => items.filter(({ message }) => !message.event).slice(-ROWS_MAX),
    [items],
  );
  const lastKey = shown.at(-1)?.key;

  // A message that changes moves nothing.
  useAfterChange(`${lastKey} ${litId}`, () => {
    const list = scroller.list();
    const lit = list && litId && rowOf(list, litId);
    if (lit) scroller.bring(lit, { smooth: false, above: 1 / 2 });
    else chat.followBottom();
  });

  return (
    <section
      ref={scroller.attach}
      className={styles.list}
      aria-label="Messages"
      // Whoever has no mouse scrolls from here, once there is something to scroll.
      tabIndex={lastKey ? 0 : -1}
      onScroll={scroller.readOffset}
    >
      {lastKey ? (
        <ol className={styles.rows}>
          {shown.map((item, index) => (
            <li key={item.key}>
              <RowBoundary
                where="message"
                record={item.message}
                fallback={<BrokenLine id={item.key} />}
              >
                <MiniMessage
                  item={item}
                  follows={isSoonAfter(shown[index - 1]?.message, item.message)}
                />
              </RowBoundary>
            </li>
          ))}
        </ol>
      ) : (
        <Nothing feed={feed} />
      )}
    </section>
  );
}

function Nothing({ feed }: Pick<ChatHands, "feed">) {
  const { loading, loaded } = useStore(feed.state);
  if (loading) return <p className={styles.note}>Loading…</p>;
  return loaded && <p className={styles.note}>No messages yet. Say hi!</p>;
}
