import type { DirectoryEntry } from "../../../../bridge/records/constellations/Joining";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { typeName } from "../../basics/choices";
import { JoinButton } from "./JoinButton";
import { Subject } from "./Subject";
import styles from "./SuggestionCard.module.css";
import { countsText, friendsHint } from "./texts";

const TAGS_MAX = 2;

export function SuggestionCard({ entry }: { entry: DirectoryEntry }) {
  const { description, type, tags } = entry;
  return (
    <article className={styles.card}>
      <Subject
        constellation={entry}
        line={[typeName(type), countsText(entry)].filter(Boolean).join(" · ")}
      >
        <JoinButton entry={entry} asked="Asked" />
      </Subject>
      {description && (
        <p className={styles.description}>
          <EmojiText text={description} />
        </p>
      )}
      <p className={styles.foot}>
        {tags.slice(0, TAGS_MAX).map((tag) => (
          <span key={tag}>
            <EmojiText text={`#${tag}`} />
          </span>
        ))}
        <EmojiText text={friendsHint(entry)} />
      </p>
    </article>
  );
}
