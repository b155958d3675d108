import type { ComponentProps, ReactNode } from "react";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../foundation/icons/editing";
import { MinimizeIcon } from "../../foundation/icons/layouts";
import styles from "./MiniFrame.module.css";

interface Props extends Pick<ComponentProps<"section">, "aria-busy" | "children"> {
  label: string;
  picture: ReactNode;
  title: string;
  /** Under the title. */
  line: ReactNode;
  /** The buttons that lead on from here. */
  ways: ReactNode;
  onMinimize: () => void;
  onClose: () => void;
}

/** A small chat with its head. Whoever shows it gives it its place and its edges. */
export function MiniFrame(props: Props) {
  const { label, picture, title, line, ways, onMinimize, onClose, children, ...section } = props;
  return (
    <section className={styles.mini} aria-label={label} {...section}>
      <header className={styles.head}>
        <span className={styles.picture}>{picture}</span>
        <hgroup className={styles.names}>
          <h2>
            <EmojiText text={title} />
          </h2>
          <p>{line}</p>
        </hgroup>
        {ways}
        <IconButton label="Minimize" onClick={onMinimize}>
          <MinimizeIcon size={18} />
        </IconButton>
        <IconButton label="Close" onClick={onClose}>
          <CloseIcon />
        </IconButton>
      </header>
      {children}
    </section>
  );
}
