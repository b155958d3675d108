/*
 * Draws one roll as a row: the face and name of whoever rolled, a badge for limited visibility, an
 * optional label, the arithmetic and the total. The wording comes from the helpers in rolls.ts,
 * read through store selectors that yield strings or null, so a store change that leaves the
 * wording alone gives the row equal values. A caller with a keyboard-walked list passes a tab stop
 * store; without one, the row gets no ref.
 */
import { memo } from "react";
import type { StoreApi } from "zustand";
import type { Roll } from "../../../../bridge/records/tabletop/Roll";
import { colorsFor, initials } from "../../../foundation/avatars/faces";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { tabStopRef } from "../../../foundation/rowKeys";
import { type CfContextValue, useCf } from "../../basics/cf";
import styles from "./RollRow.module.css";
import { inWords, labelOf, luckOf, totalInWords, whoRolled } from "./rolls";

/**
 * Yields null for a roll that everyone sees, which leaves the badge out. A whisper whose list of
 * recipients is empty still gets the bare word "Whisper", so it is never taken for an open roll.
 */
function whoSees({ me, nameOf }: CfContextValue, { visibility, userId, whisperTo }: Roll) {
  if (visibility === "all") return null;
  if (visibility === "gm") return userId === me.id ? "Only you + GM" : "GM only";
  return whisperTo.length > 0 ? `Whisper to ${whisperTo.map(nameOf).join(", ")}` : "Whisper";
}

interface Props {
  roll: Roll;
  /** Of a list that the keys walk. */
  tabStop?: StoreApi<string>;
}

/** One roll of a list, whose rows have one height. With the focus, it opens to be read whole. */
export const RollRow = memo(function RollRow({ roll, tabStop }: Props) {
  const who = useCf((cf) => whoRolled(cf, roll));
  const badge = useCf((cf) => whoSees(cf, roll));
  const words = useCf((cf) => inWords(cf, roll));
  const { characterId, userId, expression, total, result } = roll;
  // The colour follows the character first, so one player's characters can differ, and "gm" stands
  // in when a roll has neither id.
  const [color, ink] = colorsFor(characterId ?? userId ?? "gm");
  const [letter] = initials(who);
  const label = labelOf(roll);
  // An empty breakdown falls through to the expression, so this line of the row still shows what
  // was rolled.
  const sum = result.breakdown || expression;
  const row = { role: "group", "aria-label": words };
  const picture = { role: "img", "aria-label": totalInWords(roll) };
  return (
    <div ref={tabStop && tabStopRef(tabStop, roll.id)} className={styles.row} {...row}>
      <span aria-hidden="true" className={styles.face} style={{ background: color, color: ink }}>
        {letter}
      </span>
      <div className={styles.words}>
        <p className={styles.name}>
          <strong>
            <EmojiText text={who} />
          </strong>
          {badge && (
            <small title={badge}>
              <EmojiText text={badge} />
            </small>
          )}
        </p>
        {label && (
          <p title={label}>
            <EmojiText text={label} />
          </p>
        )}
        <p className={styles.sum} title={sum}>
          {sum}
        </p>
      </div>
      <strong className={styles.total} data-luck={luckOf(roll)} {...picture}>
        {total}
      </strong>
    </div>
  );
});
