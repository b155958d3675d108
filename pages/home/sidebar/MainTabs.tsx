import { useLayoutEffect, useRef } from "react";
import { Badge } from "../../foundation/controls/Badge";
import { FriendsIcon } from "../../foundation/icons/people";
import { useFriends } from "../../people/basics/friends";
import { showFriends, usePlace } from "../state/place";
import { useOpenChatId } from "../useOpenChatId";
import styles from "./MainTabs.module.css";

/** With no tab picked the pill fades where it is. */
function placePill(pill: HTMLElement): void {
  const picked = pill.parentElement?.querySelector<HTMLElement>("[aria-current]");
  pill.style.opacity = picked ? "1" : "0";
  if (!picked) return;
  pill.style.translate = `${picked.offsetLeft}px`;
  pill.style.width = `${picked.offsetWidth}px`;
}

/** Lies behind the picked one of the tabs beside it. */
function Pill() {
  const ref = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    const pill = ref.current;
    if (!pill?.parentElement) return;
    // It also reports once at its start: before the paint, and without forcing a layout.
    const sizes = new ResizeObserver(() => placePill(pill));
    sizes.observe(pill.parentElement);
    return () => sizes.disconnect();
  });
  return <span ref={ref} className={styles.pill} />;
}

export function MainTabs() {
  const page = usePlace((place) => place.page);
  const picked = useOpenChatId() === null && page;
  const incomingCount = useFriends(({ lists }) => lists?.incoming.length ?? 0);
  return (
    <nav aria-label="Main" className={styles.tabs}>
      <Pill />
      <button
        type="button"
        className={styles.tab}
        aria-current={picked === "friends" ? "page" : undefined}
        onClick={() => showFriends(incomingCount > 0 ? "pending" : "all")}
      >
        <FriendsIcon />
        Friends{" "}
        {incomingCount > 0 && (
          <Badge label={`${incomingCount} friend requests`}>{incomingCount}</Badge>
        )}
      </button>
    </nav>
  );
}
