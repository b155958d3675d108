import { useMemo } from "react";
import { useStore } from "zustand";
import { RowBoundary } from "../../foundation/RowBoundary";
import { useAfterChange } from "../../foundation/useAfterChange";
import { isSoonAfter } from "../basics/times";
import { useChatState } from "../conversation/chat";
import type { ChatHands } from "../conversation/createChat";
import { rowOf } from "../conversation/list/geometry";
import type { ListItem } from "../conversation/list/items";
import { BrokenLine } from "../messages/Lines";
import { useMeId } from "../messages/picks";
import { Bubble } from "./Bubble";
import styles from "./MiniChat.module.css";
import { MiniMessage } from "./MiniMessage";

/** As many as the server sends at first. What lies further back is for the large view. */
const ROWS_MAX = 50;

/** The newest messages. The list goes to its end with each that comes, or shows the one that is lit. */
export function MiniList({ hands }: { hands: ChatHands }) {
  const { chat, feed, viewport } = hands;
  const { scroller } = viewport;
  const items = useStore(viewport.rows, (rows) => rows.items);
  const isNebula = useChatState(({ nebula }) => nebula !== undefined);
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
                {isNebula ? (
                  <MiniMessage
                    item={item}
                    follows={isSoonAfter(shown[index - 1]?.message, item.message)}
                  />
                ) : (
                  <Bubble
                    item={item}
                    isTurn={shown[index - 1]?.message.senderId !== item.message.senderId}
                  />
                )}
              </RowBoundary>
            </li>
          ))}
          <Seen messages={shown} />
        </ol>
      ) : (
        <Nothing feed={feed}>{isNebula ? "No messages yet. Say hi!" : "Say hello!"}</Nothing>
      )}
    </section>
  );
}

function Nothing({ feed, children }: Pick<ChatHands, "feed"> & { children: string }) {
  const { loading, loaded } = useStore(feed.state);
  if (loading) return <p className={styles.note}>Loading…</p>;
  return loaded && <p className={styles.note}>{children}</p>;
}

/** The other one in a direct chat has read what I wrote last, whatever has come since. */
function Seen({ messages }: { messages: readonly ListItem[] }) {
  const meId = useMeId();
  const readAt = useChatState(({ conversation }) => conversation.partnerReadAt);
  const mine = messages.findLast(({ message }) => message.senderId === meId)?.message;
  const isSeen = readAt && mine && Date.parse(readAt) >= Date.parse(mine.createdAt);
  return isSeen && <li className={styles.seen}>Seen</li>;
}
