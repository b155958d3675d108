import type { ReactNode } from "react";
import { EmojiText } from "../emoji/EmojiText";
import { WarningIcon } from "../icons/forms";
import { NewsRoom } from "../NewsRoom";
import styles from "./ListPage.module.css";

interface Props {
  icon: ReactNode;
  title: string;
  /** In the header, after the title. */
  beside: ReactNode;
  /** At the header's end. */
  action: ReactNode;
  /** What went wrong, over the list. */
  notice: string | null;
  /** A `SearchField` for the list. */
  search: ReactNode;
  /** Another view starts at its top. */
  view?: string;
  children: ReactNode;
}

/** A page of the main screen: a list that scrolls under its header. */
export function ListPage(props: Props) {
  const { icon, title, beside, action, notice, search, view, children } = props;
  return (
    <div className={styles.page}>
      <header className={`${styles.header} drag-area`}>
        <div className={styles.line}>
          <h1 className={styles.title}>
            {icon}
            {title}
          </h1>
          {beside}
          {action}
        </div>
      </header>
      <div className={styles.top}>
        {notice && (
          <p role="alert" className={styles.notice}>
            <WarningIcon size={18} />
            <span>
              <EmojiText text={notice} />
            </span>
          </p>
        )}
        {search}
      </div>
      <div key={view} className={styles.body}>
        {children}
      </div>
      <NewsRoom />
    </div>
  );
}
