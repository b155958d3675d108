/*
 * Draws a labelled row of chips, of which several can be pressed. It keeps no state: a press works
 * out the new list from `picked` and hands it to the owner, who must pass it back in.
 */
import { useId } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { toggled } from "../../../foundation/toggled";
import { Chip, Chips } from "../../home/dashboard/Chips";
import styles from "./ToggleChips.module.css";

interface Props {
  label: string;
  choices: readonly { id: string; label: string }[];
  /** Those that are no choices stay. */
  picked: readonly string[];
  /**
   * Gets the whole new list, not just the chip pressed, including ids that have no chip.
   */
  onChange: (picked: string[]) => void;
}

/** Some of a few, the last pick last. */
export function ToggleChips({ label, choices, picked, onChange }: Props) {
  const id = useId();
  return (
    <div className={styles.group}>
      <span id={id}>{label}</span>
      <Chips aria-labelledby={id}>
        {choices.map((choice) => (
          <Chip
            key={choice.id}
            isPressed={picked.includes(choice.id)}
            onClick={() => onChange(toggled(picked, choice.id))}
          >
            <EmojiText text={choice.label} />
          </Chip>
        ))}
      </Chips>
    </div>
  );
}
