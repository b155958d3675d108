// What the panel shows while it has no games to list, and above them when something went wrong.
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { EmptyScene } from "../../foundation/scenes/EmptyScene";
import { useShowAfterDelay } from "../../foundation/scenes/Skeletons";
import styles from "./panel.module.css";

export const Loading = () =>
  useShowAfterDelay() && (
    <p role="status" className={styles.loading}>
      Loading…
    </p>
  );

export const Problem = ({ text }: { text: string }) => (
  <p role="alert" className={styles.problem}>
    {text}
  </p>
);

export const NoGames = ({ title, text }: { title?: string; text: string }) => (
  <div className={styles.empty}>
    <EmptyScene kind="games" layout="small" title={title} text={<EmojiText text={text} />} />
  </div>
);
