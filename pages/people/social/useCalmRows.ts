import { type ReactElement, useEffect, useEffectEvent, useLayoutEffect, useState } from "react";
import { useConversations } from "../../chat/basics/conversations";
import { oncePointerRests } from "../../foundation/pointerRest";

/** True once a frame has shown the chats: from then on, whoever comes moves them. */
function useChatsSeen(): boolean {
  const loaded = useConversations(({ chatsLoaded }) => chatsLoaded);
  const [seen, setSeen] = useState(false);
  useEffect(() => {
    if (!loaded) return;
    const frame = requestAnimationFrame(() => setSeen(true));
    return () => cancelAnimationFrame(frame);
  }, [loaded]);
  return seen;
}

type Rows = readonly ReactElement[];

const keysOf = (rows: Rows) => rows.map(({ key }) => key).join();

/**
 * The rows above the chats. They come and go once the pointer rests: it may be on its way to a chat.
 * `moves` says whether that is to be seen: whoever is there from the start just stands there.
 */
export function useCalmRows(rows: Rows) {
  const moves = useChatsSeen();
  const [held, setHeld] = useState(rows);
  const take = useEffectEvent(() => setHeld(rows));
  const keys = keysOf(rows);
  useLayoutEffect(() => {
    if (keys === keysOf(held)) return;
    if (moves) return oncePointerRests(take);
    take();
  }, [keys, held, moves]);
  return { moves, rows: held.map((old) => rows.find(({ key }) => key === old.key) ?? old) };
}
