/*
 * Sets named paragraphs of a stat block: `Entry` puts a bold name before whatever it wraps, and
 * `Entries` gathers features under one heading.
 */
import type { ReactNode } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import type { SheetFeature } from "../../rules/sheet";
import styles from "./Entries.module.css";

interface EntryProps {
  name: string;
  children: ReactNode;
}

/**
 * The full stop after the name is added here, so names come without one. The explicit space is
 * needed because JSX drops the line break after the bold part.
 */
export const Entry = ({ name, children }: EntryProps) => (
  <div className={styles.entry}>
    <strong>
      <EmojiText text={name} />.
    </strong>{" "}
    {children}
  </div>
);

interface Props {
  title: string;
  /**
   * Undefined for a creature without monster data, which then counts as an empty list.
   */
  entries?: readonly SheetFeature[];
}

/** Nothing where there are none. */
export const Entries = ({ title, entries = [] }: Props) =>
  entries.length > 0 && (
    <section className={styles.entries}>
      <h3>{title}</h3>
      {entries.map(({ id, name, text }) => (
        <Entry key={id + name} name={name}>
          <EmojiText text={text} />
        </Entry>
      ))}
    </section>
  );
