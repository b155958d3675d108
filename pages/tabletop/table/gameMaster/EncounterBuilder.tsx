/*
 * Rates the monsters on the map against the levels of the party, and lets the game master search
 * for more to place. Levels and monsters are picked from the table in the store, the monsters are
 * grouped into kinds, and the kinds feed both the list and the rating. Placing is left to the
 * caller, who gets the slug of the chosen monster; the list and rating then follow from the store.
 */
import { useShallow } from "zustand/react/shallow";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { counted } from "../../../foundation/text/counted";
import { useCf } from "../../basics/cf";
import { round, sumOf } from "../../rules/arithmetic";
import { encounterDifficulty } from "../../rules/encounters";
import { crLabel, xpForCr } from "../../rules/numbers";
import { AddRow } from "../adding/AddRow";
import { MonsterSearch } from "../adding/MonsterSearch";
import { PanelPart } from "../PanelPart";
import { Difficulty } from "./Difficulty";
import styles from "./EncounterBuilder.module.css";
import { type Kind, kindsOf, monstersOn, partyLevels } from "./encounter";
import { useSteadyPlace } from "./useSteadyPlace";

const FOUND_MAX = 8;

/**
 * The early return keeps an empty party from dividing by zero. Levels 3 and 5 average to level 4.
 */
function partyText(levels: readonly number[]): string {
  if (levels.length === 0) return "No players";
  const level = round(sumOf(levels) / levels.length);
  return `${counted(levels.length, "player")} · level ${level}`;
}

interface Props {
  onPlace: (slug: string) => void;
}

/** How hard the monsters on the map are for the party, and more of them. */
export function EncounterBuilder({ onPlace }: Props) {
  // Compared item by item: a newly built list with the same levels counts as unchanged and causes
  // no redraw.
  const levels = useCf(useShallow(({ t }) => partyLevels(t)));
  // Not the tokens: they change with each step that somebody drags one.
  const monsters = useCf(useShallow(({ t }) => monstersOn(t)));
  const steady = useSteadyPlace();
  const kinds = kindsOf(monsters);
  // With no players the rating is made for a single character of level 1, so that there are still
  // thresholds to draw. Each kind adds one number, not each monster.
  const rating = encounterDifficulty(
    levels.length > 0 ? levels : [1],
    kinds.map(({ xp }) => xp),
  );
  return (
    <PanelPart card title="Encounter builder" aside={<p>{partyText(levels)}</p>}>
      {kinds.length > 0 ? (
        <MonsterList kinds={kinds} />
      ) : (
        <p>No monsters on the map yet. Add some below or from the Add tab.</p>
      )}
      <Difficulty rating={rating} />
      <div {...steady}>
        <MonsterSearch
          label="Add a monster"
          placeholder="Add a monster (goblin, ogre…)"
          most={FOUND_MAX}
        >
          {({ slug, name, cr }) => (
            <AddRow
              key={slug}
              name={name}
              line={`CR ${crLabel(cr)} · ${xpForCr(cr).toLocaleString()} XP`}
              action="Place hidden"
              label={`Place hidden: ${name}`}
              onAdd={() => onPlace(slug)}
            />
          )}
        </MonsterSearch>
      </div>
    </PanelPart>
  );
}

/**
 * Names serve as keys, so two kinds must not share one.
 */
const MonsterList = ({ kinds }: { kinds: readonly Kind[] }) => (
  <ul aria-label="Monsters on the map" className={styles.monsters}>
    {kinds.map(({ name, count, cr, xp }) => (
      <li key={name}>
        <span>
          {count} <EmojiText text={name} /> (CR {crLabel(cr)})
        </span>
        <span>{xp.toLocaleString()} XP</span>
      </li>
    ))}
  </ul>
);
