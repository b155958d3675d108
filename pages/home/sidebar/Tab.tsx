import type { ReactNode, Ref } from "react";
import type { Place } from "../state/place";
import styles from "./MainTabs.module.css";
import { useShownPage } from "./useShownPage";

interface Props {
  ref?: Ref<HTMLButtonElement>;
  /** None for a tab that leads out of this screen. */
  page?: Place["page"];
  /** Read out in place of the children. */
  label?: string;
  /** For what it needs to open at once: the pointer or the focus has come. */
  prepare?: () => void;
  onClick: () => void;
  children: ReactNode;
}

/** Picked while its page shows. The children are an icon, a word and perhaps a `Badge`. */
export function Tab({ ref, page, label, prepare, onClick, children }: Props) {
  const isPicked = useShownPage() === page;
  return (
    <button
      ref={ref}
      type="button"
      className={styles.tab}
      aria-label={label}
      aria-current={isPicked ? "page" : undefined}
      onPointerEnter={prepare}
      onFocus={prepare}
      onClick={onClick}
    >
      {children}
    </button>
  );
}
