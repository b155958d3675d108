import type { JournalEntry } from "../../../../../bridge/records/tabletop/Hub";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { fileUrl } from "../../../basics/client";
import styles from "./EntryPage.module.css";
import { kindWord } from "./kinds";

/** A page of the journal, as one reads it. */
export const EntryPage = ({
  entry: { kind, name, text, pictureFileId },
}: {
  entry: JournalEntry;
}) => (
  <article className={`letter ${styles.page}`}>
    {pictureFileId && <img src={fileUrl(pictureFileId)} alt="" />}
    <header>
      <p>{kindWord(kind)}</p>
      <h2>
        <EmojiText text={name} />
      </h2>
    </header>
    <p className={styles.text} data-empty={text === ""}>
      <EmojiText text={text || "Nothing written yet."} />
    </p>
  </article>
);
