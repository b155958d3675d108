/*
 * Offers the skills of the class's list as toggle buttons and holds the player to the number the
 * class allows. Skills given by the background or species show as pressed but are kept apart from
 * build.skills, which has only the player's own picks. The two can overlap when a background is
 * chosen after the skills; such a pick still uses up room until it is taken back.
 */
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { toggled } from "../../../../foundation/toggled";
import { pickFrom } from "../../../rules/choices";
import type { Skill } from "../../../rules/vocabulary";
import type { StepProps } from "../buildState";
import look from "../parts/look.module.css";
import { Step } from "../parts/Step";
import { skillAbility, skillNames } from "../words";
import styles from "./SkillStep.module.css";

/** What the class lets its player choose, beside what others give. */
export function SkillStep({ data, build, set }: StepProps) {
  // Everything below needs the class's list, so without a class the step ends in a hint.
  const { cls, bg, species } = pickFrom(data, build);
  if (!cls) return <p className={look.quiet}>Pick a class first.</p>;
  // How many may be picked, and the skills to pick from.
  const { count, from } = cls.skillChoice;
  const { skills, speciesSkill } = build;
  // Gathers up to three sources into one set, so a skill given twice counts once. The background
  // and species give lists and speciesSkill is a single skill; flatMap flattens the lists, keeps
  // the single one whole and drops what is undefined.
  const had = new Set(
    [bg?.skills, species?.skills, speciesSkill ?? undefined].flatMap((given) => given ?? []),
  );

  // Works on the skills at the time of the update and not on those of this render, so quick
  // presses can't go past the limit.
  const press = (id: Skill) =>
    set(({ skills }) => {
      // With a count of 2 and two picked, a third would make three, and the empty object leaves
      // the build unchanged. Taking one of the two back leaves one, which passes.
      const next = toggled(skills, id);
      return next.length > count ? {} : { skills: next };
    });
  return (
    <Step
      title="Skills"
      lead={
        <>
          Pick <strong>{count}</strong>
          {` from the ${cls.name.toLowerCase()} list (${skills.length} picked). Skills from your background and species are already yours.`}
        </>
      }
    >
      <ul className={styles.skills}>
        {from.map((id) => {
          // A picked skill keeps its button enabled even when the limit is reached, as that is the
          // only way to make room here.
          const isPicked = skills.includes(id);
          return (
            <li key={id} tabIndex={-1}>
              <button
                type="button"
                className={styles.skill}
                title={isPicked && had.has(id) ? "Take this pick back" : undefined}
                aria-pressed={isPicked || had.has(id)}
                // One that others came to give as well can be taken back, for another.
                disabled={!isPicked && (had.has(id) || skills.length >= count)}
                onClick={({ currentTarget }) => {
                  // Which then rests.
                  if (had.has(id)) passFocusUp(currentTarget);
                  // A skill that others give has an enabled button only while it is also picked,
                  // so this press takes it back and thereby disables the button. Focus is passed
                  // up beforehand, or it would be lost with it.
                  press(id);
                }}
              >
                <strong>{skillNames([id])}</strong>
                <span>{had.has(id) ? "Already yours" : skillAbility(id)}</span>
              </button>
            </li>
          );
        })}
      </ul>
      {had.size > 0 && <p className={look.quiet}>Also yours: {skillNames([...had])}</p>}
    </Step>
  );
}
