import { keepFocus } from "../../chat/basics/keepFocus";
import styles from "../../foundation/look/aboveComposer.module.css";
import { useNewsHeight } from "../../foundation/NewsRoom";
import { oncePointerRests } from "../../foundation/pointerRest";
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

/** All that stands above a row moves when that comes or goes, so it waits until the pointer rests. */
function giveRoom(row: HTMLElement | null) {
  const slot = row?.parentElement;
  if (!slot) return;
  let cancel = () => {};
  const sizes = new ResizeObserver(() => {
    cancel();
    cancel = oncePointerRests(() => {
      slot.style.height = `${row.offsetHeight}px`;
      slot.toggleAttribute("data-open", row.offsetHeight > 0);
    });
  });
  sizes.observe(row);
  return () => {
    cancel();
    sizes.disconnect();
  };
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
