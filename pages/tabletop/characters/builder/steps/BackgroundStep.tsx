/*
 * Shows the backgrounds as cards and, for the picked one, how its ability bonuses are spread and
 * what its origin feat says. A press on a card merges the result of pickBackground into the build;
 * the spread then edits only build.bonus. How the bonus is spread is not stored anywhere: it is
 * read back from the bonus at each render, so the chips and selects follow whatever the build
 * holds.
 */
import { Labelled } from "../../../../foundation/controls/Labelled";
import { Select } from "../../../../foundation/controls/Select";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { pickFrom } from "../../../rules/choices";
import type { SrdBackground } from "../../../rules/reference";
import { ABILITY_NAMES, type Ability, type AbilityBonuses } from "../../../rules/vocabulary";
import { RadioChips } from "../../../table/RadioChips";
import { Card } from "../../Card";
import { Section } from "../../Section";
import { pickBackground, type StepProps } from "../buildState";
import look from "../parts/look.module.css";
import { Step } from "../parts/Step";
import { HOMEMADE, short, skillNames } from "../words";
import styles from "./choices.module.css";
import { evenly, isEven, place, type Raise, raisedBy, twoAndOne } from "./spread";

/**
 * A feat wins over a feature when a background has both. With neither the result is undefined, and
 * the card gets no text.
 */
function gives({ feat, feature }: SrdBackground): string | undefined {
  if (feat) return `Feat: ${feat.name}`;
  return feature && `Feature: ${feature.name}`;
}

export function BackgroundStep({ data, build, set }: StepProps) {
  // The cards compare their background with bg by identity, so the selected mark depends on
  // pickFrom handing back the very object from data.backgrounds and not a copy.
  const { bg } = pickFrom(data, build);
  // Without a background, or with one that raises nothing, this is an empty list, which keeps the
  // bonus section away.
  const { abilities = [] } = bg ?? {};
  const more = data.rules === "2024" ? ", an origin feat and +3 to abilities" : " and a feature";
  return (
    <Step title="Background" lead={`What your character did before adventuring: skills${more}.`}>
      <div className={styles.cards}>
        {data.backgrounds.map((background) => (
          <Card
            key={background.id}
            selected={background === bg}
            title={background.name}
            meta={skillNames(background.skills)}
            tag={background.homebrew && HOMEMADE}
            text={gives(background)}
            onPress={() => set(pickBackground(background))}
          />
        ))}
      </div>
      {bg && abilities.length > 0 && (
        <Bonuses
          name={bg.name}
          abilities={abilities}
          bonus={build.bonus}
          onChange={(bonus) => set({ bonus })}
        />
      )}
      {bg?.feat && (
        <Section title={`Origin feat: ${bg.feat.name}`}>
          <p className={look.quiet}>
            <EmojiText text={short(bg.feat.text.replaceAll("**", ""), 320)} />
          </p>
        </Section>
      )}
    </Step>
  );
}

/**
 * What the spread needs from the picked background and the build. It keeps no state itself.
 */
interface BonusesProps {
  name: string;
  /** Those that it can raise. */
  abilities: readonly Ability[];
  /**
   * The raises as they stand in the build, by ability, such as 2 for str and 1 for dex.
   */
  bonus: AbilityBonuses;
  /**
   * Receives the whole new bonus, which replaces the old one; it is not a change to be merged.
   */
  onChange: (bonus: AbilityBonuses) => void;
}

function Bonuses({ name, abilities, bonus, onChange }: BonusesProps) {
  // Whatever isEven doesn't accept counts as uneven, so the two selects also show for a bonus that
  // is still incomplete. Choosing a chip builds a fresh spread from the abilities and drops how
  // the points lay before. In a select, a place that can't be worked out leaves the bonus as it
  // was.
  const spread = isEven(abilities, bonus) ? "even" : "uneven";
  return (
    <Section title={`Ability bonuses from ${name}`}>
      <RadioChips
        label="How to spread the bonus"
        options={[
          { value: "uneven", label: "+2 and +1" },
          { value: "even", label: "+1 to all three" },
        ]}
        value={spread}
        onChange={(next) => onChange(next === "even" ? evenly(abilities) : twoAndOne(abilities))}
      />
      {spread === "uneven" && (
        <div className={styles.places}>
          {([2, 1] as const).map((raise) => (
            <Place
              key={raise}
              raise={raise}
              abilities={abilities}
              value={raisedBy(bonus, raise)}
              onChange={(ability) => onChange(place(abilities, bonus, raise, ability) ?? bonus)}
            />
          ))}
        </div>
      )}
    </Section>
  );
}

/**
 * One select of the uneven spread: which ability gets this raise.
 */
interface PlaceProps extends Pick<BonusesProps, "abilities"> {
  raise: Raise;
  /**
   * Undefined while no ability has this raise; the select then rests on "Pick one".
   */
  value: Ability | undefined;
  onChange: (ability: Ability) => void;
}

/**
 * The empty string stands for no ability, since a select needs a value for its first option. That
 * option is disabled, and onChange drops an empty value too, so an ability once chosen can be
 * changed for another but not cleared here.
 */
const Place = ({ raise, abilities, value, onChange }: PlaceProps) => (
  <Labelled label={`+${raise} to`}>
    {(id) => (
      <Select<Ability | "">
        id={id}
        options={[
          { value: "", label: "Pick one", disabled: true },
          ...abilities.map((ability) => ({ value: ability, label: ABILITY_NAMES[ability] })),
        ]}
        value={value ?? ""}
        onChange={(next) => next && onChange(next)}
      />
    )}
  </Labelled>
);
