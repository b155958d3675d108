/*
 * Shows the species as cards and puts the further questions of the picked one inside its card: a
 * lineage if it has any, and a skill if it grants a choice. Pressing a card merges what
 * pickSpecies returns into the build, while the two inner controls each write one field, subId or
 * speciesSkill. The skill chosen here is what the skills step then counts among those already
 * given.
 */
import { Labelled } from "../../../../foundation/controls/Labelled";
import { Select } from "../../../../foundation/controls/Select";
import { withoutPrefix } from "../../../rules/buildSheet";
import type { SrdSpecies } from "../../../rules/reference";
import type { Skill } from "../../../rules/vocabulary";
import { RadioChips } from "../../../table/RadioChips";
import { Card } from "../../Card";
import { pickSpecies, type StepProps } from "../buildState";
import { Step } from "../parts/Step";
import { HOMEMADE, short, skillNames } from "../words";
import styles from "./choices.module.css";

export const SpeciesStep = ({ data, build, set }: StepProps) => (
  <Step title="Species" lead="Your species gives you traits like darkvision and how fast you move.">
    <div className={styles.cards}>
      {data.species.map((species) => {
        // A missing or zero darkvision leaves that part out of the card's line, so it never reads
        // "Darkvision 0 ft".
        const { id, name, speed, darkvision, traits, homebrew } = species;
        // Goes by id, and both inner controls depend on it, so they appear in one card at most as
        // long as ids are unique.
        const isPicked = id === build.speciesId;
        return (
          <Card
            key={id}
            selected={isPicked}
            title={name}
            meta={`Speed ${speed} ft${darkvision ? ` · Darkvision ${darkvision} ft` : ""}`}
            tag={homebrew && HOMEMADE}
            text={short(traits.map((trait) => trait.name).join(", "))}
            onPress={() => set(pickSpecies(data, id))}
          >
            {isPicked && species.subs.length > 0 && (
              <Lineages {...species} subId={build.subId} onChange={(subId) => set({ subId })} />
            )}
            {isPicked && species.skillChoice && (
              <OneSkill
                {...species.skillChoice}
                skill={build.speciesSkill}
                onChange={(speciesSkill) => set({ speciesSkill })}
              />
            )}
          </Card>
        );
      })}
    </div>
  </Step>
);

/**
 * The species' own speed is here only to be compared with that of its lineages.
 */
interface LineagesProps extends Pick<SrdSpecies, "name" | "speed" | "subs"> {
  /**
   * Null while no lineage is chosen.
   */
  subId: string | null;
  onChange: (subId: string) => void;
}

const Lineages = ({ name, speed, subs, subId, onChange }: LineagesProps) => (
  <RadioChips
    label={`${name} lineage`}
    options={subs.map((sub) => {
      // The speed is shown only where a lineage differs from its species. With a species at 30, a
      // lineage at 35 gets " · 35 ft" added; one at 30, or with no speed of its own, gets nothing.
      const ownSpeed = sub.speed && sub.speed !== speed ? ` · ${sub.speed} ft` : "";
      return { value: sub.id, label: withoutPrefix(sub.name) + ownSpeed };
    })}
    value={subId}
    onChange={onChange}
  />
);

/**
 * The list comes from the species' skillChoice, which is spread into these props.
 */
interface OneSkillProps {
  from: readonly Skill[];
  skill: Skill | null;
  /**
   * Null takes the choice back.
   */
  onChange: (skill: Skill | null) => void;
}

/**
 * Null in the build and the empty string in the select mean the same, and are turned into each
 * other on the way in and out. "Pick one" stays enabled here, so the player can return to no
 * skill.
 */
const OneSkill = ({ from, skill, onChange }: OneSkillProps) => (
  <Labelled label="Skill from your species">
    {(id) => (
      <Select<Skill | "">
        id={id}
        options={[
          { value: "", label: "Pick one" },
          ...from.map((each) => ({ value: each, label: skillNames([each]) })),
        ]}
        value={skill ?? ""}
        onChange={(next) => onChange(next || null)}
      />
    )}
  </Labelled>
);
