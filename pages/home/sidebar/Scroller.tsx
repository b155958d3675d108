import { type ReactNode, useLayoutEffect, useRef } from "react";
import { RESULTS_ID } from "../../chat/list/ChatListProps";
import { useChatSearch } from "../state/chats/search";
import styles from "./Sidebar.module.css";

/** What lies under the sidebar's head. It moves to the results of a search, and then back to where it stood. */
export function Scroller({ children }: { children: ReactNode }) {
  const searching = useChatSearch(({ chatQuery }) => chatQuery.trim() !== "");
  const ref = useRef<HTMLDivElement>(null);
  const stood = useRef(0);

  useLayoutEffect(() => {
    const scroller = ref.current;
    if (!scroller || !searching) return;
    document.getElementById(RESULTS_ID)?.scrollIntoView();
    return () => {
      scroller.scrollTop = stood.current;
    };
  }, [searching]);

  return (
    <div
      ref={ref}
      className={styles.scroller}
      data-searching={searching}
      onScroll={({ currentTarget }) => {
        if (!searching) stood.current = currentTarget.scrollTop;
      }}
    >
      <div>{children}</div>
    </div>
  );
}
