import {
  type ReactElement,
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from "react";
import { useConversations } from "../../chat/basics/conversations";

/** A pointer that has rested for so long is not on its way to anything. */
const REST_MS = 2000;

/** Calls `then` once the pointer has left `place`, or rests there. Gives back its end. */
function whenUnreached(place: Element, then: () => void): () => void {
  let timer = setTimeout(then, REST_MS);
  const onMove = () => {
    clearTimeout(timer);
    timer = setTimeout(then, REST_MS);
  };
  place.addEventListener("pointermove", onMove);
  place.addEventListener("pointerleave", then);
  return () => {
    clearTimeout(timer);
    place.removeEventListener("pointermove", onMove);
    place.removeEventListener("pointerleave", then);
  };
}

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
 * The rows above the chats. They come and go only while nobody reaches for anything beside them.
 * `moves` says whether that is to be seen: whoever is there from the start just stands there.
 */
export function useCalmRows(rows: Rows, strip: RefObject<HTMLElement | null>) {
  const moves = useChatsSeen();
  const [held, setHeld] = useState(rows);
  const take = useEffectEvent(() => setHeld(rows));
  const [keys, heldKeys] = [keysOf(rows), keysOf(held)];
  useLayoutEffect(() => {
    if (keys === heldKeys) return;
    // The chats are in it too.
    const place = strip.current?.parentElement;
    if (moves && place?.matches(":hover")) return whenUnreached(place, take);
    take();
  }, [keys, heldKeys, moves, strip]);
  return { moves, rows: held.map((old) => rows.find(({ key }) => key === old.key) ?? old) };
}
