import type { ReactNode } from "react";
import styles from "../../chat/basics/besideSearch.module.css";
import { useMessageSearch } from "../state/messageSearch";

/** What is open makes room for the search, so that a found message shows beside it. */
export function BesideSearch({ children }: { children: ReactNode }) {
  const isSearching = useMessageSearch(({ panel }) => panel !== null);
  return (
    <div className={styles.room} data-searching={isSearching}>
      {children}
    </div>
  );
}
