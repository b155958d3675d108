import type { ReactNode } from "react";
import { useMessageSearch } from "../state/messageSearch";
import styles from "./BesideSearch.module.css";

/** A chat makes room for the open search, so that what was found shows beside it. */
export function BesideSearch({ children }: { children: ReactNode }) {
  const isSearching = useMessageSearch(({ panel }) => panel !== null);
  return (
    <div className={styles.room} data-searching={isSearching}>
      {children}
    </div>
  );
}
