import { Segmented } from "../../../foundation/controls/Segmented";
import { Row } from "../../../foundation/rows/Row";
import { Card, Section, SmallPrint } from "../../../foundation/rows/Section";
import { SwitchRow } from "../../../foundation/rows/SwitchRow";
import { RULES_LABEL, rulesOf } from "../../rules/rulesSets";
import { CardChoice } from "./CardChoice";
import styles from "./step.module.css";
import type { TableRulesDraft } from "./useTableRules";

const RULES = [
  {
    value: "2024",
    title: RULES_LABEL["2024"],
    tag: "Newer",
    text: "Backgrounds give the ability score bonuses; species give traits. Weapon masteries, updated spells and monsters.",
    source: "System Reference Document 5.2",
  },
  {
    value: "2014",
    title: RULES_LABEL["2014"],
    text: "Species (races) give the ability score bonuses. Pick this if your group plays the older books.",
    source: "System Reference Document 5.1",
  },
] as const;

const MONSTER_HP = [
  { value: "exact", label: "Numbers" },
  { value: "bloodied", label: "Bloodied only" },
  { value: "none", label: "Nothing" },
] as const;

const ABOUT_MONSTER_HP = {
  exact: "Players see each monster’s hit points.",
  bloodied: "Bloodied: the bar turns red under half, no numbers.",
  none: "Players see no health bar on monsters.",
};

const ROLLS = [
  { value: "all", label: "Everyone sees them" },
  { value: "gm", label: "Only you" },
] as const;

const LEVELING = [
  { value: "milestone", label: "Milestones" },
  { value: "xp", label: "Experience points" },
] as const;

const DIAGONALS = [
  { value: "5", label: "5 ft each" },
  { value: "5-10", label: "5 then 10 ft" },
] as const;

export function RulesStep({ draft: { fields, change } }: { draft: TableRulesDraft }) {
  const { gmApprovesDamage, moveOnTurn, showMonsterHp, diceVisibility, leveling, diagonal } =
    fields;
  return (
    <div className={styles.step}>
      <p>
        Which rulebook the character builder and the monster list use, and how the table behaves.
        Each choice says what players will see.
      </p>
      <Section title="Rules set">
        <CardChoice
          label="Rules set"
          cards={RULES}
          value={rulesOf(fields)}
          onChange={(rules) => change({ rules })}
        />
        <SmallPrint>
          Both are free to use (CC BY 4.0). Your homebrew works with either. Characters made before
          a switch keep their numbers.
        </SmallPrint>
      </Section>
      <Section title="How the table behaves">
        <Card>
          <SwitchRow
            label="You approve damage"
            about="Hits wait for you to apply, change or skip them, so you can fudge a roll or add a resistance. Off: damage lands at once."
            on={gmApprovesDamage === true}
            onChange={(on) => change({ gmApprovesDamage: on })}
          />
          <SwitchRow
            label="Players move only on their turn"
            about="During a fight, tokens lock until it’s that player’s turn, and each moves as far as its speed (Dash doubles it). Outside fights everyone moves freely."
            on={moveOnTurn === true}
            onChange={(on) => change({ moveOnTurn: on })}
          />
          <ChoiceRow
            label="Monster health players see"
            about={ABOUT_MONSTER_HP[showMonsterHp ?? "none"]}
            options={MONSTER_HP}
            value={showMonsterHp}
            onChange={(value) => change({ showMonsterHp: value })}
          />
          <ChoiceRow
            label="Players’ rolls"
            about="Your own rolls can always be secret."
            options={ROLLS}
            value={diceVisibility}
            onChange={(value) => change({ diceVisibility: value })}
          />
          <ChoiceRow
            label="Leveling"
            about={
              leveling === "xp"
                ? "Experience points: each sheet keeps its own XP."
                : "Milestones: you level the party up from the campaign hub."
            }
            options={LEVELING}
            value={leveling}
            onChange={(value) => change({ leveling: value })}
          />
          <ChoiceRow
            label="Diagonals"
            about="How the ruler and movement count a diagonal square."
            options={DIAGONALS}
            value={diagonal}
            onChange={(value) => change({ diagonal: value })}
          />
        </Card>
      </Section>
    </div>
  );
}

interface ChoiceRowProps<Value extends string> {
  label: string;
  about: string;
  options: readonly { value: Value; label: string }[];
  /** None is lit where the server has not said which. */
  value: Value | undefined;
  onChange: (value: Value) => void;
}

const ChoiceRow = <Value extends string>({ label, about, ...choice }: ChoiceRowProps<Value>) => (
  <Row label={label} about={about}>
    {() => <Segmented label={label} {...choice} value={choice.value ?? null} />}
  </Row>
);
