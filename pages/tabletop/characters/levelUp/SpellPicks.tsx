import { useState } from "react";
import { Button } from "../../../foundation/controls/Button";
import { SearchField } from "../../../foundation/controls/SearchField";
import { findSpells, SEARCH_MAX, spellDetails, useFound } from "../../basics/reference";
import type { SrdClass, SrdSpellName } from "../../rules/reference";
import type { RulesSet } from "../../rules/rulesSets";
import type { SheetSpell } from "../../rules/sheet";
import {
  levelRow,
  sheetSpellFrom,
  spellCounts,
  spellLevelName,
  topSpellLevel,
} from "../../rules/spells";
import { Offer, Offers } from "../Offer";
import { Section } from "../Section";
import { isPicked, type SpellPick, withoutPick, withPick, withSpell } from "./choosing";
import styles from "./SpellPicks.module.css";

const PAUSE_MS = 150;
const SHOWN_MAX = 8;

interface Props {
  rules: RulesSet;
  cls: SrdClass;
  /** To come. */
  level: number;
  /** Of the ability that the class casts with. */
  mod: number;
  /** On the sheet. */
  have: readonly SheetSpell[];
  picks: readonly SpellPick[];
  setPicks: (change: (picks: readonly SpellPick[]) => readonly SpellPick[]) => void;
}

const titleFor = (count: number): string =>
  count === 0 ? "Spells" : `${count} new ${count === 1 ? "spell" : "spells"}`;

export function SpellPicks({ rules, cls, level, mod, have, picks, setPicks }: Props) {
  const [typed, setTyped] = useState("");
  const question = { rules, words: typed.trim(), cls: cls.name };
  const { answer } = useFound(question, findSpells, PAUSE_MS);

  const before = spellCounts(cls, level - 1, mod);
  const now = spellCounts(cls, level, mod);
  const newOnes =
    Math.max(0, now.spells - before.spells) + Math.max(0, now.cantrips - before.cantrips);
  const most = Math.max(1, newOnes);
  const top = topSpellLevel(levelRow(cls, level));
  const found = answer
    ?.filter((spell) => spell.level <= top && have.every(({ slug }) => slug !== spell.slug))
    .slice(0, SHOWN_MAX);

  async function pick(slug: string): Promise<void> {
    setPicks((all) => withPick(all, slug, most));
    const spell = await spellDetails(rules, slug);
    setPicks((all) => withSpell(all, slug, spell && sheetSpellFrom(spell)));
  }

  return (
    <Section title={titleFor(newOnes)} aside={`${before.spells} → ${now.spells}`}>
      <div className={styles.search}>
        <SearchField
          aria-label={`Search ${cls.name} spells`}
          placeholder={`${cls.name} spells, up to level ${top}`}
          maxLength={SEARCH_MAX}
          value={typed}
          onChange={setTyped}
        />
      </div>
      <Offers small label="Spells" count={found?.length ?? null}>
        {found?.map((spell) => (
          <SpellRow
            key={spell.slug}
            spell={spell}
            isOn={isPicked(picks, spell.slug)}
            isFull={picks.length >= most}
            onPick={() => void pick(spell.slug)}
            onDrop={() => setPicks((all) => withoutPick(all, spell.slug))}
          />
        ))}
      </Offers>
    </Section>
  );
}

interface RowProps {
  spell: SrdSpellName;
  isOn: boolean;
  isFull: boolean;
  onPick: () => void;
  onDrop: () => void;
}

/** The second half of a double click would take back what the first has picked. */
function SpellRow({ spell, isOn, isFull, onPick, onDrop }: RowProps) {
  const { name, level, school } = spell;
  return (
    <Offer name={name} line={`${spellLevelName(level)} · ${school}`} isTaken={isOn}>
      {(nameId) => (
        <Button
          small
          look="quiet"
          aria-describedby={nameId}
          disabled={!isOn && isFull}
          onClick={({ detail }) => detail < 2 && (isOn ? onDrop() : onPick())}
        >
          {isOn ? "Picked" : "Pick"}
        </Button>
      )}
    </Offer>
  );
}
