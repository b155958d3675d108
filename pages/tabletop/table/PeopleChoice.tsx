import { Checkbox } from "../../foundation/controls/Checkbox";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { useCf } from "../basics/cf";
import styles from "./PeopleChoice.module.css";
import { useOthers } from "./useOthers";

interface Props {
  label: string;
  /** By their ids. */
  chosen: readonly string[];
  disabled?: boolean;
  onChange: (userId: string, isChosen: boolean) => void;
}

/** Any of the others at the table. */
export function PeopleChoice({ label, chosen, disabled, onChange }: Props) {
  const others = useOthers();
  const nameOf = useCf((cf) => cf.nameOf);
  return (
    <fieldset aria-label={label} disabled={disabled} className={styles.people}>
      {others.map((userId) => (
        <Checkbox
          key={userId}
          checked={chosen.includes(userId)}
          onChange={(isChosen) => onChange(userId, isChosen)}
        >
          <span>
            <EmojiText text={nameOf(userId)} />
          </span>
        </Checkbox>
      ))}
    </fieldset>
  );
}
