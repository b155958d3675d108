import { type ReactNode, type Ref, useState } from "react";
import { useStore } from "zustand";
import { Horizon } from "../../foundation/brand/Garden";
import { useChatState } from "./chat";
import type { ChatHands } from "./createChat";
import styles from "./Frame.module.css";

/** A nebula and a trail say at once what they are about, and so are never quite empty. */
function useIsEmpty({ feed, viewport }: ChatHands): boolean {
  const isPlain = useChatState(({ nebula, threadMode }) => !nebula && !threadMode);
  const nothingCame = useStore(feed.state, ({ loaded, hasMore }) => loaded && !hasMore);
  const nothingShown = useStore(viewport.rows, ({ items }) => items.length === 0);
  return isPlain && nothingCame && nothingShown;
}

interface Props {
  hands: ChatHands;
  ref: Ref<HTMLDivElement>;
  children: ReactNode;
}

/** Paper, and while the chat is empty a garden on it, which the first message sinks. */
export function Frame({ hands, ref, children }: Props) {
  const isEmpty = useIsEmpty(hands);
  const [hasGarden, setHasGarden] = useState(isEmpty);
  if (isEmpty && !hasGarden) setHasGarden(true);

  return (
    <div ref={ref} className={styles.frame} data-garden={hasGarden}>
      {hasGarden && <Horizon sinks={!isEmpty} onSunk={() => setHasGarden(false)} />}
      {children}
    </div>
  );
}
