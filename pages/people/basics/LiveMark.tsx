import styles from "./marks.module.css";

/** The pill after the name of a friend who is streaming. `title` is the stream's. */
export function LiveMark({ title }: { title: string }) {
  return (
    <span title={`Live: ${title}`} className={styles.live}>
      LIVE
    </span>
  );
}
