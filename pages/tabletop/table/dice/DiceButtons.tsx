/*
 * Offers a button for each die in DICE, which holds its sides and two outlines drawn in the same
 * 40 by 40 box. A press sends the expression to rollDice, "1d8" for the d8. Shift on the d20 sends
 * "2d20kh1" instead, which keeps the higher of two: of 7 and 15, the 15 counts. On the other dice
 * Shift changes nothing.
 */
import { rollDice } from "../../basics/actions/rolling";
import { useCfStore } from "../../basics/cf";
import styles from "./DiceButtons.module.css";

/** Each as it lies on a table: its outline, and the face that is up. */
const DICE: [sides: number, outline: string, face: string][] = [
  [4, "M20 4 37 34H3Z", "M20 4 20 34H3Z"],
  [6, "M5 5H35V35H5Z", "M9 9H31V31H9Z"],
  [8, "M20 2 36 20 20 38 4 20Z", "M20 2 36 20 20 26 4 20Z"],
  [10, "M20 3 37 17V23L20 37 3 23V17Z", "M20 3 31 22 20 28 9 22Z"],
  [12, "M20 3 31 7 37 16V25L31 34 20 37 9 34 3 25V16L9 7Z", "M20 8 32 17 27 31H13L8 17Z"],
  [20, "M20 2 36 11V29L20 38 4 29V11Z", "M20 7 33 28H7Z"],
  [100, "M20 3A17 17 0 0 1 20 37 17 17 0 0 1 20 3Z", "M20 7A13 13 0 0 1 20 33 13 13 0 0 1 20 7Z"],
];

/** They never wait for an answer: each press is a roll. */
export function DiceButtons() {
  // The store itself and no selection from it, as nothing drawn here depends on the table's state.
  const cf = useCfStore();
  return (
    <fieldset aria-label="Roll dice" className={styles.dice}>
      {DICE.map(([sides, outline, face]) => (
        <button
          key={sides}
          type="button"
          title={`Roll 1d${sides} (Shift: with advantage on a d20)`}
          data-sides={sides}
          onClick={({ shiftKey }) =>
            void rollDice(cf, shiftKey && sides === 20 ? "2d20kh1" : `1d${sides}`)
          }
        >
          <svg viewBox="0 0 40 40" aria-hidden="true">
            <path d={outline} />
            <path d={face} />
          </svg>
          <span>{`d${sides}`}</span>
        </button>
      ))}
    </fieldset>
  );
}
