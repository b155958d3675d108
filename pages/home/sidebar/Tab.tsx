import type { MouseEvent, ReactNode } from "react";
import type { Place } from "../state/place";
import styles from "./MainTabs.module.css";
import { useShownPage } from "./useShownPage";

interface Props {
  /** None for a tab that leads out of this screen. */
  page?: Place["page"];
  onClick: (press: MouseEvent<HTMLElement>) => void;
  children: ReactNode;
}

/** Picked while its page shows. The children are an icon, a word and perhaps a `Badge`. */
export function Tab({ page, onClick, children }: Props) {
  const isPicked = useShownPage() === page;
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
