import type { ChatRoll } from "../../../bridge/records/MessageCards";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import type { BodyProps } from "../messages/row/BodyText";
import styles from "./RollCard.module.css";

const RESULT = /\s*=\s*-?\d+\s*$/;

type Luck = "crit" | "fumble" | undefined;

/** The first die that counts and is one of the two decides. */
function luckOf({ dice }: ChatRoll): Luck {
  const telling = dice.find(({ kept, crit, fumble }) => kept && (crit || fumble));
  return telling && (telling.crit ? "crit" : "fumble");
}

/** A roll of dice that the server has made. */
export function RollCard({ message: { roll, body } }: BodyProps) {
  if (!roll) return null;
  const { expression, label, total, breakdown } = roll;
  const luck = luckOf(roll);
  const group = { role: "group", "aria-label": body };
  return (
    <div className={styles.card} {...group}>
      <Die total={total} luck={luck} />
      <div>
        <p className={styles.title}>
          <EmojiText text={label || (luck === "crit" ? "Natural 20!" : `Rolled ${expression}`)} />
        </p>
        <p className={styles.sum}>{breakdown.replace(RESULT, "")}</p>
      </div>
    </div>
  );
}

/** A twenty-sided die, seen from the side that counts. */
function Die({ total, luck }: { total: number; luck: Luck }) {
  const digits = String(total);
  return (
    <svg className={styles.die} data-luck={luck} viewBox="0 0 56 60" aria-hidden="true">
      <path d="M28 2 53 16v28L28 58 3 44V16Z" />
      <path className={styles.light} d="M28 2 53 16 28 12 3 16Z" />
      <path className={styles.shade} d="M3 44 28 49 53 44 28 58Z" />
      <text x="28" y="31" data-long={digits.length > 5 || undefined}>
        {digits}
      </text>
    </svg>
  );
}
