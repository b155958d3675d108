import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { featuresOf, traitsOf, wordsOf } from "./data";
import styles from "./EntryView.module.css";
import { subtitle } from "./kinds";

/** What can be said of it one by one, each with its name. */
function partsOf({ kind, data }: HomebrewEntry) {
  if (kind === "species") return traitsOf(data.traits);
  if (kind !== "subclass") return [];
  return featuresOf(data.features).map(({ level, name, text }) => ({
    name: `${name} (level ${level})`,
    text,
  }));
}

/** For players, to read. */
export function EntryView({ entry }: { entry: HomebrewEntry }) {
  const { kind, name, data } = entry;
  const line = subtitle(entry);
  const text = wordsOf(kind === "subclass" ? data.summary : data.text);
  return (
    <article className={styles.entry}>
      <header>
        <h2>
          <EmojiText text={name} />
        </h2>
        {line && (
          <p>
            <EmojiText text={line} />
          </p>
        )}
      </header>
      {text && (
        <p>
          <EmojiText text={text} />
        </p>
      )}
      {[...partsOf(entry).entries()].map(([at, part]) => (
        <p key={at}>
          <strong>
            <EmojiText text={`${part.name}.`} />
          </strong>{" "}
          <EmojiText text={part.text} />
        </p>
      ))}
    </article>
  );
}
