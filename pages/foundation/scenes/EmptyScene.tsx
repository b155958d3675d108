import type { ReactNode } from "react";
import { EmojiText } from "../emoji/EmojiText";
import { Art, type SceneKind } from "./Art";
import styles from "./EmptyScene.module.css";

interface Props {
  kind: SceneKind;
  title?: string;
  text?: ReactNode;
  /** `Button`s, of which a "quiet" one is outlined in the accent, and a `SceneLink`. */
  actions?: ReactNode;
  /** "page" fills the free space, "small" fits a sidebar, "card" sets the picture beside the words. */
  layout?: "page" | "small" | "card";
  /** For a dark background, whatever the theme. */
  night?: boolean;
}

/** Stands where a list or a view has nothing to show. */
export function EmptyScene({ kind, title, text, actions, layout = "page", night }: Props) {
  return (
    <div role="status" className={`${styles.scene} ${styles[layout]} ${night ? styles.night : ""}`}>
      <Art kind={kind} />
      <div className={styles.words}>
        {title && (
          <h2>
            <EmojiText text={title} />
          </h2>
        )}
        {text && <p>{text}</p>}
        {actions && <div className={styles.actions}>{actions}</div>}
      </div>
    </div>
  );
}

/** The least of a scene's actions: a quiet link on a line of its own. */
export function SceneLink({ onClick, children }: { onClick: () => void; children: ReactNode }) {
  return (
    <div className={styles.link}>
      <button type="button" onClick={onClick}>
        {children}
      </button>
    </div>
  );
}
