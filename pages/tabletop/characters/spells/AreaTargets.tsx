import type { Token } from "../../../../bridge/records/tabletop/Token";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf } from "../../basics/cf";
import styles from "./SaveSpell.module.css";

interface Props {
  targets: Token[];
  casterId: string;
  /** The ids of those who are left out. */
  skipped: string[];
  onSkip: (skipped: string[]) => void;
}

/** Everybody in the area of a spell, for leaving some out. */
export function AreaTargets({ targets, casterId, skipped, onSkip }: Props) {
  const targetId = useCf((table) => table.targetId);
  const chosen = targets.filter(({ id }) => !skipped.includes(id));

  function roleOf(id: string): string {
    if (id === targetId) return " (target)";
    return id === casterId ? " (the caster)" : "";
  }

  return (
    <fieldset className={styles.targets}>
      <legend>
        {chosen.length} of {targets.length} in the area roll a save
      </legend>
      <div className={styles.names}>
        {targets.map(({ id, name }) => (
          <Checkbox
            key={id}
            checked={!skipped.includes(id)}
            onChange={(isIn) =>
              onSkip(isIn ? skipped.filter((each) => each !== id) : [...skipped, id])
            }
          >
            <EmojiText text={`${name || "Someone"}${roleOf(id)}`} />
          </Checkbox>
        ))}
      </div>
    </fieldset>
  );
}
