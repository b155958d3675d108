/*
 * Gathers short labelled facts and the longer traits of a creature into one section. Facts come
 * first, as plain lines, and traits follow as entries.
 */
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import type { CharacterSheet } from "../../rules/sheet";
import { Entry } from "./Entries";
import styles from "./Entries.module.css";
import { sensesText } from "./words";

/** What it notices, speaks and shrugs off, and its traits. */
export function Facts({ sheet }: { sheet: CharacterSheet }) {
  const { monster } = sheet;
  // `||` and not `??`, so that an empty text gives way to the sheet's own senses as well.
  const senses = monster?.senses || sheet.senses;
  // Pairs of label and text. A pair without text is dropped, so a monster with no immunities,
  // whose list joins to nothing, gets no bare label.
  const facts = [
    ["Senses", senses && sensesText(senses)],
    ["Languages", monster?.languages],
    ["Condition immunities", monster?.conditionImmunities.join(", ")],
  ].filter(([, text]) => text);
  const traits = monster?.traits ?? [];
  // Without this an empty section labelled "Traits" would still be drawn.
  if (facts.length === 0 && traits.length === 0) return null;
  return (
    <section aria-label="Traits" className={styles.entries}>
      {facts.map(([name, text = ""]) => (
        <p key={name} className={styles.fact}>
          <b>{name}</b> <EmojiText text={text} />
        </p>
      ))}
      {traits.map(({ id, name, text }) => (
        <Entry key={id + name} name={name}>
          <EmojiText text={text} />
        </Entry>
      ))}
    </section>
  );
}
