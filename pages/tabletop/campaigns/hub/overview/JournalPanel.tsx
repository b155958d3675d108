import { useShallow } from "zustand/react/shallow";
import { LinkButton } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import hints from "../../../basics/hint.module.css";
import { Section } from "../../../characters/Section";
import { useHub } from "../hubCopy";
import styles from "./JournalPanel.module.css";

const SHOWN = 8;

/** Who and what the party has met. */
export function JournalPanel({ onAll }: { onAll: () => void }) {
  const entries = useHub(useShallow(({ journal }) => journal.slice(0, SHOWN)));
  return (
    <Section title="Journal" aside={<LinkButton onClick={onAll}>Open</LinkButton>}>
      {entries.length === 0 && <p className={hints.hint}>Nothing written yet.</p>}
      {entries.length > 0 && (
        <ul className={styles.entries}>
          {entries.map(({ id, name, kind }) => (
            <li key={id}>
              <span>
                <EmojiText text={name} />
              </span>
              {` · ${kind === "npc" ? "NPC" : kind}`}
            </li>
          ))}
        </ul>
      )}
    </Section>
  );
}
