/*
 * Gives each improvement the character has reached a select: raise scores, or take one of the
 * feats. The choices lie in build.asi by position, and the number of them comes from the worked
 * result. Every change, from the feat select or from the raises below it, ends in the same choose
 * function, which rewrites one position through improved.
 */
import { Labelled } from "../../../../../foundation/controls/Labelled";
import { Select } from "../../../../../foundation/controls/Select";
import type { AsiChoice } from "../../../../rules/choices";
import { improvementFeats, NO_INCREASE } from "../../../../rules/improvements";
import { ABILITIES, type AbilityBonuses } from "../../../../rules/vocabulary";
import { Section } from "../../../Section";
import type { WorkedStepProps } from "../../workOut";
import { improved, withRaise } from "./changes";
import styles from "./Improvements.module.css";

/** Each Ability Score Improvement raises scores or gives a feat. */
export const Improvements = (props: WorkedStepProps) => {
  const { build, worked } = props;
  // The number of rows; their places run from 0 to one less, so a count of 2 gives the places 0
  // and 1.
  const { improvements: count } = worked;
  return (
    <Section title={`Ability Score Improvements by level ${build.level} (${count})`}>
      <ol className={styles.list}>
        {[...Array(count).keys()].map((place) => (
          <li key={place} className={styles.improvement}>
            <Improvement place={place} {...props} />
          </li>
        ))}
      </ol>
    </Section>
  );
};

/**
 * The step's props and the position this row edits.
 */
interface Props extends WorkedStepProps {
  /** From 0. */
  place: number;
}

function Improvement({ place, data, build, set, worked }: Props) {
  // The list may be shorter than the number of improvements, for instance after a new level has
  // emptied it. A position with no entry is treated as one without an increase.
  const choice = build.asi[place] ?? NO_INCREASE;
  // Takes the list at the time of the update, so that changes in two rows don't overwrite each
  // other. The count goes along with the place, as the list itself may not reach that far yet.
  const choose = (next: AsiChoice) =>
    set(({ asi }) => ({ asi: improved(asi, worked.improvements, place, next) }));
  const feats = improvementFeats(data).map(({ id, name }) => ({
    value: id,
    label: `Feat: ${name}`,
  }));
  // In the select the empty string means raising scores and anything else is a feat's id.
  // Switching replaces the whole choice: after a feat, going back starts from no increase and not
  // from the raises made earlier.
  return (
    <>
      <Select
        aria-label={`Improvement ${place + 1}`}
        value={choice.kind === "feat" ? choice.featId : ""}
        options={[{ value: "", label: "Raise scores" }, ...feats]}
        onChange={(featId) => choose(featId ? { kind: "feat", featId } : NO_INCREASE)}
      />
      {choice.kind === "asi" && <Raises plus={choice.plus} onChange={choose} />}
    </>
  );
}

/**
 * The raises of one improvement, apart from those in other rows.
 */
interface RaisesProps {
  plus: AbilityBonuses;
  /**
   * Receives a complete choice and not just the changed ability. If withRaise gives nothing for a
   * step, the current raises are handed back unchanged.
   */
  onChange: (choice: AsiChoice) => void;
}

/** Two points to spread. What they don't go to can't be chosen. */
const Raises = ({ plus, onChange }: RaisesProps) => (
  <div className={styles.raises}>
    {ABILITIES.map((ability) => (
      <Labelled key={ability} label={ability.toUpperCase()}>
        {(id) => (
          <Select
            id={id}
            value={plus[ability] ?? 0}
            options={[0, 1, 2].map((by) => ({
              value: by,
              label: `+${by}`,
              disabled: !withRaise(plus, ability, by),
            }))}
            onChange={(by) => onChange(withRaise(plus, ability, by) ?? { kind: "asi", plus })}
          />
        )}
      </Labelled>
    ))}
  </div>
);
