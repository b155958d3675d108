import { Segmented } from "../../../foundation/controls/Segmented";
import { Select } from "../../../foundation/controls/Select";
import hints from "../../basics/hint.module.css";
import type { AsiChoice } from "../../rules/choices";
import { improvementFeats, NO_INCREASE } from "../../rules/improvements";
import type { SrdBuilderData } from "../../rules/reference";
import {
  ABILITIES,
  ABILITY_NAMES,
  type Ability,
  type AbilityBonuses,
  type AbilityScores,
} from "../../rules/vocabulary";
import { ChoiceCard } from "./ChoiceCard";
import { isImproved, usualFeat, withPoint } from "./choosing";
import styles from "./Improvement.module.css";

interface Props {
  data: SrdBuilderData;
  scores: AbilityScores;
  asi: AsiChoice;
  setAsi: (asi: AsiChoice) => void;
}

const WAYS = [
  { value: "asi", label: "Raise scores" },
  { value: "feat", label: "Pick a feat" },
] as const;

const NO_FEAT = { value: "", label: "Choose a feat", disabled: true };

/** Better at something, or able to do something new. */
export function Improvement({ data, scores, asi, setAsi }: Props) {
  const feats = improvementFeats(data);
  const options = feats.map(({ id, name, prerequisite }) => ({
    value: id,
    label: prerequisite ? `${name} (${prerequisite})` : name,
  }));
  return (
    <ChoiceCard title="Ability Score Improvement" isDone={isImproved(asi)}>
      <p className={hints.hint}>
        +2 to one ability or +1 to two (up to 20), or take a feat instead.
      </p>
      <Segmented
        label="Improvement"
        options={WAYS}
        value={asi.kind}
        onChange={(kind) =>
          setAsi(kind === "asi" ? NO_INCREASE : { kind, featId: usualFeat(feats) })
        }
      />
      {asi.kind === "asi" ? (
        <ul className={styles.scores}>
          {ABILITIES.map((ability) => (
            <Score
              key={ability}
              ability={ability}
              scores={scores}
              plus={asi.plus}
              setPlus={(plus) => setAsi({ kind: "asi", plus })}
            />
          ))}
        </ul>
      ) : (
        <Select
          aria-label="Feat"
          options={asi.featId ? options : [NO_FEAT, ...options]}
          value={asi.featId}
          onChange={(featId) => setAsi({ kind: "feat", featId })}
        />
      )}
    </ChoiceCard>
  );
}

interface ScoreProps {
  ability: Ability;
  scores: AbilityScores;
  plus: AbilityBonuses;
  setPlus: (plus: AbilityBonuses) => void;
}

/** Its buttons keep the focus where they can do no more. */
function Score({ ability, scores, plus, setPlus }: ScoreProps) {
  const { [ability]: increase = 0 } = plus;
  const name = ABILITY_NAMES[ability];
  const [less, more] = ([-1, 1] as const).map((step) => withPoint(plus, scores, ability, step));
  const step = (next: AbilityBonuses = plus) => ({
    type: "button" as const,
    className: styles.step,
    "aria-disabled": next === plus,
    onClick: () => setPlus(next),
  });
  return (
    <li data-raised={increase > 0}>
      <abbr title={name}>{ability.toUpperCase()}</abbr>
      <span>{name}</span>
      <button aria-label={`Less ${name}`} {...step(less)}>
        −
      </button>
      <strong>{scores[ability] + increase}</strong>
      <button aria-label={`More ${name}`} {...step(more)}>
        +
      </button>
    </li>
  );
}
