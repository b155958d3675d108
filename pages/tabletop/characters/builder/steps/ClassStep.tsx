/*
 * Lets the player pick a class and the character's level, and a subclass once the level is high
 * enough for that class. Class, level and subclass are all written to the same build, and the
 * subclass section depends on the first two: it shows from the class's own subclassLevel on. The
 * cards themselves don't depend on the level; they list the features of the first entry in the
 * class's levels.
 */
import { useId } from "react";
import { NumberField } from "../../../../foundation/controls/NumberField";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { pickFrom } from "../../../rules/choices";
import { LEVEL_MAX } from "../../../rules/numbers";
import type { SrdClass } from "../../../rules/reference";
import { ABILITY_NAMES } from "../../../rules/vocabulary";
import { RadioChips } from "../../../table/RadioChips";
import { Card } from "../../Card";
import { Section } from "../../Section";
import { pickClass, type StepProps } from "../buildState";
import look from "../parts/look.module.css";
import { Step } from "../parts/Step";
import { short } from "../words";
import styles from "./choices.module.css";

/** A fighter needs one of them, anybody else all. */
function wants({ id, primary }: SrdClass): string {
  // Joining an empty list gives an empty string, which is falsy and so becomes "Any". Two
  // abilities give "A or B" for a fighter and "A and B" for others; a single one stands alone.
  const names = primary.map((ability) => ABILITY_NAMES[ability]);
  return names.join(id === "fighter" ? " or " : " and ") || "Any";
}

export function ClassStep({ data, build, set }: StepProps) {
  // Undefined until a class is picked, which is why the subclass section tests it before reading
  // subclassLevel. With a subclassLevel of 3 the section is absent at level 2 and there at 3. A
  // new level also empties asi, as the number of improvements goes by level and the old choices
  // were made for another one.
  const { cls } = pickFrom(data, build);
  const levelId = useId();
  return (
    <Step
      title="Class"
      lead="What your character does best. The level is the party’s; change it if your game master says so."
      aside={
        <div className={styles.level}>
          <label htmlFor={levelId}>Level</label>
          <NumberField<never>
            id={levelId}
            min={1}
            max={LEVEL_MAX}
            empty={1}
            value={build.level}
            onChange={(level) => set({ level, asi: [] })}
          />
        </div>
      }
    >
      <div className={styles.cards}>
        {data.classes.map((each) => (
          <Card
            key={each.id}
            selected={each.id === build.classId}
            title={each.name}
            meta={`d${each.hitDie} · ${wants(each)}`}
            text={short((each.levels[0]?.features ?? []).map(({ name }) => name).join(", "))}
            onPress={() => set(pickClass(data, each))}
          />
        ))}
      </div>
      {cls && build.level >= cls.subclassLevel && (
        <Subclasses
          {...cls}
          subclassId={build.subclassId}
          onChange={(subclassId) => set({ subclassId })}
        />
      )}
    </Step>
  );
}

/**
 * Takes the label and list straight from the class, so each class can call its subclasses by its
 * own word.
 */
interface SubclassesProps extends Pick<SrdClass, "subclassLabel" | "subclasses"> {
  /**
   * Null while none is picked.
   */
  subclassId: string | null;
  onChange: (subclassId: string) => void;
}

function Subclasses({ subclassLabel, subclasses, subclassId, onChange }: SubclassesProps) {
  // Undefined when nothing is picked or the id is not among this class's subclasses. No chip text
  // is lost then, only the summary under the chips.
  const picked = subclasses.find(({ id }) => id === subclassId);
  return (
    <Section title={subclassLabel}>
      <RadioChips
        label={subclassLabel}
        options={subclasses.map(({ id, name }) => ({ value: id, label: name }))}
        value={subclassId}
        onChange={onChange}
      />
      {picked && (
        <p className={look.quiet}>
          <EmojiText text={short(picked.summary, 260)} />
        </p>
      )}
    </Section>
  );
}
