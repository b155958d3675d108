import { useId } from "react";
import { useShallow } from "zustand/react/shallow";
import type { HandoutWords } from "../../../../bridge/records/tabletop/Handout";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { toggled } from "../../../foundation/toggled";
import { useCf } from "../../basics/cf";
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
        <Players
          chosen={sharedWith}
          disabled={disabled}
          onChange={(next) => onChange({ sharedWith: next })}
        />
      )}
    </>
  );
}

interface PlayersProps {
  chosen: string[];
  disabled: boolean;
  onChange: (chosen: string[]) => void;
}

function Players({ chosen, disabled, onChange }: PlayersProps) {
  const others = useCf(
    useShallow(({ t, me }) => t.members.filter(({ userId }) => userId !== me.id)),
  );
  const nameOf = useCf((cf) => cf.nameOf);
  return (
    <fieldset aria-label="Chosen players" disabled={disabled} className={styles.players}>
      {others.map(({ userId }) => (
        <Checkbox
          key={userId}
          checked={chosen.includes(userId)}
          onChange={(isChosen) => onChange(toggled(chosen, userId, isChosen))}
        >
          <span>
            <EmojiText text={nameOf(userId)} />
          </span>
        </Checkbox>
      ))}
    </fieldset>
  );
}
