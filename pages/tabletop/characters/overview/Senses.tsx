import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { keyed } from "../../basics/sheets/entries";
import { useSheet } from "../../basics/sheets/useSheetEditor";
import { passivePerception, skillBonus } from "../../rules/numbers";
import styles from "./Senses.module.css";
import { senseChips } from "./senseChips";

/** What a character notices without a roll. */
export function Senses({ characterId }: { characterId: string }) {
  const perception = useSheet(characterId, passivePerception);
  const insight = useSheet(characterId, (sheet) => 10 + skillBonus(sheet, "insight"));
  const senses = senseChips({ senses: useSheet(characterId, (sheet) => sheet.senses) });
  return (
    <div className={styles.senses}>
      <p>
        <strong>{perception}</strong> passive Perception
      </p>
      <p>
        <strong>{insight}</strong> passive Insight
      </p>
      {keyed(senses, ([label]) => label).map(([key, [label, value]]) => (
        <p key={key}>
          {value && <strong>{value}</strong>} <EmojiText text={label} />
        </p>
      ))}
    </div>
  );
}
