import { type ReactNode, useLayoutEffect, useRef } from "react";
import { useMyBroadcast } from "../../calls/basics/myBroadcast";
import { useChatSearch } from "../state/chats/search";
import styles from "./Sidebar.module.css";

/** The `ref` of what sticks to its top: all else is scrolled into sight clear of that. */
export function keepClear(element: HTMLElement | null) {
  const scroller = element?.closest<HTMLElement>("[data-searching]");
  if (!element || !scroller) return;
  const sizes = new ResizeObserver(() => {
    scroller.style.scrollPaddingTop = `calc(var(--above-call, 0px) + ${element.offsetHeight}px)`;
  });
  sizes.observe(element);
  return () => {
    sizes.disconnect();
    scroller.style.scrollPaddingTop = "";
  };
}

/** What lies under the sidebar's head. It moves to the results of each search, then back to where it stood. */
export function Scroller({ children }: { children: ReactNode }) {
  const query = useChatSearch(({ chatQuery }) => chatQuery.trim());
  const isLive = useMyBroadcast(({ status }) => status === "live");
  const ref = useRef<HTMLDivElement>(null);
  const stood = useRef(0);

  useLayoutEffect(() => {
    const scroller = ref.current;
    if (query) scroller?.querySelector(`.${styles.chats}`)?.scrollIntoView();
    else if (scroller) scroller.scrollTop = stood.current;
  }, [query]);

  return (
    <div
      ref={ref}
      className={styles.scroller}
      data-searching={query !== ""}
      data-live={isLive}
      onScroll={({ currentTarget }) => {
        if (!query) stood.current = currentTarget.scrollTop;
      }}
    >
      <div>{children}</div>
    </div>
  );
}
