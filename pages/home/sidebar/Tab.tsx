import type { ReactNode } from "react";
import { type Place, usePlace } from "../state/place";
import { useOpenChatId } from "../useOpenChatId";
import styles from "./MainTabs.module.css";

interface Props {
  page: Place["page"];
  onClick: () => void;
  children: ReactNode;
}

/** Picked while its page shows, and no chat or broadcast in its place. */
export function Tab({ page, onClick, children }: Props) {
  const isShown = usePlace((place) => place.page === page && !place.broadcast);
  const isPicked = useOpenChatId() === null && isShown;
  return (
    <button
      type="button"
      className={styles.tab}
      aria-current={isPicked ? "page" : undefined}
      onClick={onClick}
    >
      {children}
    </button>
  );
}
