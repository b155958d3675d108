/*
 * Lists the spells that a search found and puts a pressed one on the sheet. A row knows just the
 * slug and a few words of its spell; pressing it fetches the details, turns them into a sheet
 * spell and passes that to onPick. The slugs on the sheet mark rows as known.
 */
import { memo, useCallback, useMemo } from "react";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { useCfStore } from "../../../basics/cf";
import { spellDetails } from "../../../basics/reference";
import { sheetBy } from "../../../basics/sheets/sheetOf";
import { useSheet } from "../../../basics/sheets/useSheetEditor";
import type { SrdSpellName } from "../../../rules/reference";
import type { RulesSet } from "../../../rules/rulesSets";
import type { SheetSpell } from "../../../rules/sheet";
import { spellFromSrd } from "../../../rules/spells";
import styles from "./SpellPicker.module.css";

/**
 * Further finds are left out without a word; a narrower search brings them up.
 */
const SHOWN_MAX = 60;

interface Props {
  characterId: string;
  rules: RulesSet;
  found: SrdSpellName[];
  onPick: (spell: SheetSpell) => void;
}

export function FoundSpells({ characterId, rules, found, onPick }: Props) {
  const cf = useCfStore();
  const spells = useSheet(characterId, ({ spellcasting }) => spellcasting.spells);
  // Spells of somebody's own have a null slug, which matches no row.
  const known = useMemo(() => new Set(spells.map(({ slug }) => slug)), [spells]);
  // Kept stable between renders, or the memo on each row would be of no use while somebody types.
  const pick = useCallback(
    async (slug: string) => {
      const { say } = cf.getState();
      const details = await spellDetails(rules, slug, say);
      // The sheet is read after the wait, so the spell is fitted to what it holds by then. Without
      // details nothing is added.
      if (details) onPick(spellFromSrd(details, sheetBy(cf.getState().t, characterId)));
    },
    [cf, characterId, rules, onPick],
  );
  if (found.length === 0) return <p>No spells match.</p>;
  return (
    <ul aria-label="Spells of the rules" className={styles.found}>
      {found.slice(0, SHOWN_MAX).map((spell) => (
        <FoundSpell key={spell.slug} spell={spell} isKnown={known.has(spell.slug)} onPick={pick} />
      ))}
    </ul>
  );
}

interface RowProps {
  spell: SrdSpellName;
  isKnown: boolean;
  onPick: (slug: string) => Promise<void>;
}

/** Its button covers the whole row. Once pressed it keeps the focus, so that the keyboard goes on from it. */
const FoundSpell = memo(function FoundSpell({ spell, isKnown, onPick }: RowProps) {
  // Level 0 is falsy and so shows as "C". As aria-disabled does not stop a click, the handler
  // checks isKnown itself.
  const { slug, name, level, school, classes } = spell;
  const [busy, run] = useBusy();
  return (
    <li data-known={isKnown}>
      <i aria-hidden="true">{level || "C"}</i>
      <p>
        <strong>{name}</strong>
        <small>
          {school} · {classes.join(", ")}
        </small>
      </p>
      <button
        type="button"
        aria-label={isKnown ? `Add ${name} (already on the sheet)` : `Add ${name}`}
        aria-disabled={isKnown || busy}
        onClick={() => !isKnown && void run(() => onPick(slug))}
      >
        {isKnown ? "✓" : "+"}
      </button>
    </li>
  );
});
