import { keepFocus } from "../../chat/basics/keepFocus";
import { giveRoom } from "../../foundation/giveRoom";
import styles from "../../foundation/look/aboveComposer.module.css";
import { useNewsHeight } from "../../foundation/NewsRoom";
import { added } from "../features/all";
import type { PieceProps } from "../features/feature";
import { Toast } from "./Toast";

const NEWS = added("news", { toast: Toast });

function tellHeight(news: HTMLElement | null) {
  if (!news) return;
  const sizes = new ResizeObserver(() => useNewsHeight.setState({ height: news.offsetHeight }));
  sizes.observe(news);
  return () => sizes.disconnect();
}

/** What is told in passing, above the composer. */
export const News = (props: PieceProps) => (
  <section aria-label="News" ref={tellHeight} className={styles.news} onMouseDown={keepFocus}>
    {NEWS.map(([name, Piece]) => (
      <div key={name} className={styles.slot}>
        <div ref={giveRoom} className={styles.row}>
          <Piece {...props} />
        </div>
      </div>
    ))}
  </section>
);
