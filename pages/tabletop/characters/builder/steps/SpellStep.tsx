/*
 * Lets a spellcaster search the class's spells and pick as many cantrips and spells as the level
 * allows; other classes get a short note instead. A search yields only names, so a pick first
 * fetches the full spell and then adds it to the build. The limits come from the worked result and
 * are looked at twice: when the buttons are drawn, and again in withSpell when the fetched spell
 * arrives.
 */
import { useState } from "react";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { SearchField } from "../../../../foundation/controls/SearchField";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { findSpells, SEARCH_MAX, spellDetails, useFound } from "../../../basics/reference";
import type { SrdClass, SrdSpellName } from "../../../rules/reference";
import { levelRow, spellLevelName, topSpellLevel } from "../../../rules/spells";
import { ABILITY_NAMES } from "../../../rules/vocabulary";
import { Offer, Offers } from "../../Offer";
import { Picked } from "../parts/Picked";
import { Step } from "../parts/Step";
import type { WorkedStepProps } from "../workOut";
import { withSpell } from "./pickSpell";

/**
 * In milliseconds, handed to useFound together with the question, which changes as the player
 * types.
 */
const PAUSE_MS = 150;
/**
 * The most results listed at once; narrower words bring up the rest.
 */
const SHOWN = 40;

/** What a new character can cast. */
export function SpellStep(props: WorkedStepProps) {
  // Split in two components so that the hooks of the search run only for a class with a
  // spellAbility, and there cls is known to be set.
  const { cls } = props.worked;
  if (cls?.spellAbility) return <SpellChoice cls={cls} {...props} />;
  return (
    <Step
      title="Spells"
      lead={
        cls ? `${cls.name}s don't cast spells (some subclasses do later).` : "Pick a class first."
      }
    />
  );
}

function SpellChoice({ cls, data, build, set, worked }: WorkedStepProps & { cls: SrdClass }) {
  const [typed, setTyped] = useState("");
  // The words are trimmed, so spaces around them make no difference to the question. The rules and
  // the class name go along, which keeps the search to this class.
  const question = { rules: data.rules, words: typed.trim(), cls: cls.name };
  const { answer, problem } = useFound(question, findSpells, PAUSE_MS);
  // What may be picked and what has been, each with its own count of cantrips and spells. With 3
  // of 3 cantrips and 2 of 4 spells, cantrips are full while spells of level 1 and up can still be
  // added.
  const { toPick, picked } = worked;
  // The highest spell level for this class at this level. Results above it are dropped before the
  // list is cut to its length, so they don't use up room in it. Cantrips are level 0 and pass even
  // when this is 0.
  const top = topSpellLevel(levelRow(cls, build.level));
  // Without an answer, those of an older question would stay.
  const found = (problem ? null : answer)?.filter(({ level }) => level <= top).slice(0, SHOWN);

  // The build may change while the details are on their way: another class, the same spell, or the
  // last place filled. So withSpell is given the class of the time of the press and gets the
  // current build from set, rather than adding to the spells of this render.
  async function pick({ slug }: SrdSpellName): Promise<void> {
    const spell = await spellDetails(data.rules, slug);
    // Without details nothing is added, and the build stays as it was.
    if (spell) set(withSpell(data, cls.id, spell));
  }
  return (
    <Step
      title="Spells"
      lead={
        <>
          {toPick.cantrips > 0 && `${picked.cantrips} of ${toPick.cantrips} cantrips · `}
          {`${picked.spells} of ${toPick.spells} spells`}
          {top > 0 && ` (up to level ${top})`}
          {cls.spellAbility && `. Spellcasting uses ${ABILITY_NAMES[cls.spellAbility]}.`}
        </>
      }
    >
      <SearchField
        aria-label="Search spells"
        placeholder={`${cls.name} spells`}
        maxLength={SEARCH_MAX}
        value={typed}
        onChange={setTyped}
      />
      <Picked
        title="Picked"
        names={build.spells.map(({ name }) => name)}
        onRemove={(name) =>
          set(({ spells }) => ({ spells: spells.filter((spell) => spell.name !== name) }))
        }
      />
      <Offers small label="Spells" count={found?.length ?? null}>
        {found?.map((spell) => (
          <SpellOffer
            key={spell.slug}
            spell={spell}
            isPicked={build.spells.some(({ slug }) => slug === spell.slug)}
            isFull={
              spell.level === 0
                ? picked.cantrips >= toPick.cantrips
                : picked.spells >= toPick.spells
            }
            onPick={() => pick(spell)}
          />
        ))}
      </Offers>
    </Step>
  );
}

/**
 * One search result with the state of its button.
 */
interface OfferProps {
  spell: SrdSpellName;
  /**
   * Goes by slug, the same key by which withSpell turns away a spell that is already there.
   */
  isPicked: boolean;
  /** There is no room for more of its kind. */
  isFull: boolean;
  /**
   * Its promise is what keeps the button busy, so it should settle only when the pick is done or
   * dropped.
   */
  onPick: () => Promise<void>;
}

function SpellOffer({ spell: { name, level, school }, isPicked, isFull, onPick }: OfferProps) {
  // Each offer has its own busy state, so fetching one spell doesn't hold up the buttons of the
  // others.
  const [busy, run] = useBusy();
  return (
    <Offer name={name} line={`${spellLevelName(level)} · ${school}`} isTaken={isPicked}>
      {(nameId) => (
        <Button
          small
          look="quiet"
          aria-describedby={nameId}
          aria-busy={busy}
          disabled={busy || isPicked || isFull}
          onClick={({ currentTarget }) => {
            // Focus has to move before the run starts, since being busy disables the button, and
            // it stays disabled once the spell is picked.
            passFocusUp(currentTarget);
            void run(onPick);
          }}
        >
          {isPicked ? "Picked" : "Pick"}
        </Button>
      )}
    </Offer>
  );
}
