// Beside the things themselves: what they are worth, and what they weigh.
import { NumBox } from "../../basics/boxes";
import hints from "../../basics/hint.module.css";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { COIN_KEYS, NO_COINS } from "../../rules/coins";
import { ATTUNEMENT_MAX, carriedWeight, carryingCapacity } from "../../rules/items";
import { Section } from "../Section";
import styles from "./Burden.module.css";
import { attunedCount } from "./carrying";

interface Props {
  characterId: string;
}

export function Coins({ characterId }: Props) {
  const { canEdit, change } = useSheetEditor(characterId);
  const coins = useSheet(characterId, (sheet) => sheet.coins) ?? NO_COINS;
  const put = (key: keyof typeof coins, count: number) =>
    change((sheet) => ({ ...sheet, coins: { ...NO_COINS, ...sheet.coins, [key]: count } }));
  return (
    <Section title="Coins">
      <ul className={styles.coins}>
        {COIN_KEYS.map((key) => (
          <li key={key}>
            <span>{key.toUpperCase()}</span>
            {canEdit ? (
              <NumBox
                label={key}
                value={coins[key]}
                min={0}
                max={9_999_999}
                onChange={(count) => put(key, count)}
              />
            ) : (
              <strong>{coins[key]}</strong>
            )}
          </li>
        ))}
      </ul>
    </Section>
  );
}

const DOTS = Array.from({ length: ATTUNEMENT_MAX }, (_, at) => at);

export function Attunement({ characterId }: Props) {
  const count = useSheet(characterId, ({ inventory }) => attunedCount(inventory));
  return (
    <Section
      title={`Attunement ${count} of ${ATTUNEMENT_MAX}`}
      aside={
        <span aria-hidden="true" className={styles.dots}>
          {DOTS.map((at) => (
            <i key={at} data-on={at < count} />
          ))}
        </span>
      }
    >
      <p className={hints.hint}>Attuning takes a short rest with the item.</p>
    </Section>
  );
}

export function Carrying({ characterId }: Props) {
  const weight = useSheet(characterId, carriedWeight);
  const strength = useSheet(characterId, ({ abilities }) => abilities.str);
  const capacity = carryingCapacity(strength);
  const share = capacity === 0 ? 0 : Math.min(1, weight / capacity);
  return (
    <Section title={`Carrying ${weight} / ${capacity} lb`}>
      <div aria-hidden="true" className={styles.bar} data-over={weight > capacity}>
        <i style={{ width: `${100 * share}%` }} />
      </div>
      <p className={hints.hint}>Strength {strength} × 15. Coins count 50 to the pound.</p>
    </Section>
  );
}
