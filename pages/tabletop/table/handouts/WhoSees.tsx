import { useId } from "react";
import type { HandoutWords } from "../../../../bridge/records/tabletop/Handout";
import { toggled } from "../../../foundation/toggled";
import { PeopleChoice } from "../PeopleChoice";
import styles from "./WhoSees.module.css";

type Sharing = Pick<HandoutWords, "shared" | "sharedWith">;

const CHOICES: readonly [Sharing["shared"], label: string][] = [
  ["gm", "Only game masters (for now)"],
  ["all", "Everyone at the table"],
  ["some", "Chosen players"],
];

interface Props extends Sharing {
  disabled: boolean;
  onChange: (changes: Partial<Sharing>) => void;
}

export function WhoSees({ shared, sharedWith, disabled, onChange }: Props) {
  const name = useId();
  return (
    <>
      <fieldset disabled={disabled} className={styles.choices}>
        <legend>Who sees it</legend>
        {CHOICES.map(([value, label]) => (
          <label key={value}>
            <input
              type="radio"
              name={name}
              checked={shared === value}
              onChange={() => onChange({ shared: value })}
            />
            {label}
          </label>
        ))}
      </fieldset>
      {shared === "some" && (
        <PeopleChoice
          label="Chosen players"
          chosen={sharedWith}
          disabled={disabled}
          onChange={(userId, isChosen) =>
            onChange({ sharedWith: toggled(sharedWith, userId, isChosen) })
          }
        />
      )}
    </>
  );
}
