/*
 * Lets somebody search the spells of the rules by words, level and class, and passes a pick on to
 * its owner. The three controls are local state; from them a question is built on each render and
 * given to useFound, whose answer feeds FoundSpells. Escape and Done both call onClose, while a
 * pick leaves the picker as it is.
 */
import { useLayoutEffect, useState } from "react";
import { Button } from "../../../../foundation/controls/Button";
import { Checkbox } from "../../../../foundation/controls/Checkbox";
import { SearchField } from "../../../../foundation/controls/SearchField";
import { Select } from "../../../../foundation/controls/Select";
import { OnEscape } from "../../../../foundation/layers/OnEscape";
import { reveal } from "../../../../foundation/reveal";
import { findSpells, SEARCH_MAX, useFound } from "../../../basics/reference";
import { useSheet } from "../../../basics/sheets/useSheetEditor";
import { useWayBack } from "../../../basics/useWayBack";
import { creditFor } from "../../../rules/rulesSets";
import type { SheetSpell } from "../../../rules/sheet";
import { useRules } from "../../useRules";
import { FoundSpells } from "./FoundSpells";
import styles from "./SpellPicker.module.css";

const PAUSE_MS = 180;

/**
 * Zero is taken by the cantrips, so "any" needs a number that no spell level has.
 */
const ANY_LEVEL = -1;
/**
 * The last nine run from 1 to 9, as at starts from 0.
 */
const LEVELS = [
  { value: ANY_LEVEL, label: "Any level" },
  { value: 0, label: "Cantrips" },
  ...Array.from({ length: 9 }, (_, at) => ({ value: at + 1, label: `Level ${at + 1}` })),
];

interface Props {
  characterId: string;
  onPick: (spell: SheetSpell) => void;
  onClose: () => void;
}

/** Finds spells of the rules for a sheet. It stays open for more than one. */
export function SpellPicker({ characterId, onPick, onClose }: Props) {
  const rules = useRules(characterId);
  // The first class alone counts for somebody with several. With no class the checkbox is gone and
  // the search is not narrowed, even though isOfClass starts as true.
  const className = useSheet(characterId, ({ classes }) => classes[0]?.name);
  const [typed, setTyped] = useState("");
  const [level, setLevel] = useState(ANY_LEVEL);
  const [isOfClass, setOfClass] = useState(true);
  // Undefined leaves a filter out. Level 0 must get through as a real filter, hence the comparison
  // with ANY_LEVEL instead of a test for truth.
  const question = {
    rules,
    words: typed.trim(),
    level: level === ANY_LEVEL ? undefined : level,
    cls: isOfClass ? className : undefined,
  };
  const { answer } = useFound(question, findSpells, PAUSE_MS);
  const picker = useWayBack<HTMLFieldSetElement>();
  // Runs before the browser paints, so the picker is not first seen out of place.
  useLayoutEffect(() => reveal(picker.current), [picker]);
  return (
    <fieldset ref={picker} aria-label="Add a spell from the rules" className={styles.picker}>
      <OnEscape onEscape={onClose} />
      <div className={styles.controls}>
        <SearchField
          ref={takeFocus}
          aria-label="Find a spell"
          placeholder="Find a spell (cure, fire, mark…)"
          maxLength={SEARCH_MAX}
          value={typed}
          onChange={setTyped}
        />
        <Select aria-label="Spell level" options={LEVELS} value={level} onChange={setLevel} />
        {className && (
          <Checkbox checked={isOfClass} onChange={setOfClass}>
            {className} spells
          </Checkbox>
        )}
        <Button look="quiet" small onClick={onClose}>
          Done
        </Button>
      </div>
      <div className={styles.results}>
        {answer && (
          <FoundSpells characterId={characterId} rules={rules} found={answer} onPick={onPick} />
        )}
      </div>
      <small>{creditFor(rules)}</small>
    </fieldset>
  );
}

/**
 * It stands outside the component to stay the same function. React calls a ref anew whenever its
 * function changes, so one written inline would pull the focus back to the search at each render.
 */
const takeFocus = (box: HTMLElement | null) => box?.focus();
