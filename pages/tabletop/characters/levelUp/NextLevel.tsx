import { useEffect, useEffectEvent } from "react";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCfStore } from "../../basics/cf";
import { Portrait } from "../../basics/Portrait";
import type { AsiChoice } from "../../rules/choices";
import { NO_INCREASE } from "../../rules/improvements";
import { type LevelUpPreview, levelUpSheet } from "../../rules/levelUp";
import { mod } from "../../rules/numbers";
import type { SrdBuilderData } from "../../rules/reference";
import type { RulesSet } from "../../rules/rulesSets";
import type { CharacterSheet } from "../../rules/sheet";
import { CfWindow } from "../../table/CfWindow";
import { useWho } from "../useWho";
import { isImproved, raisedTo, type SpellPick } from "./choosing";
import { DoneForYou } from "./DoneForYou";
import { HitPoints } from "./HitPoints";
import { Improvement } from "./Improvement";
import styles from "./NextLevel.module.css";
import { SpellPicks } from "./SpellPicks";
import { Subclass } from "./Subclass";
import { useHitPointRoll } from "./useHitPointRoll";

interface Choices {
  asi: AsiChoice;
  subclassId: string | null;
  picks: readonly SpellPick[];
}

const NOTHING_CHOSEN: Choices = { asi: NO_INCREASE, subclassId: null, picks: [] };

interface Props {
  characterId: string;
  sheet: CharacterSheet;
  rules: RulesSet;
  data: SrdBuilderData;
  preview: LevelUpPreview;
  onClose: () => void;
}

/** All that there is to choose for a level, and what comes by itself. */
export function NextLevel({ characterId, sheet, rules, data, preview, onClose }: Props) {
  const cf = useCfStore();
  const { name } = useWho(characterId);
  const { cls, next, level, needsSubclass } = preview;
  const points = useHitPointRoll(characterId, cls.hitDie, next);
  const form = useDraft(NOTHING_CHOSEN, `level ${next} ${characterId}`);
  const { asi, subclassId, picks } = form.fields;
  const setPicks = (change: (picks: readonly SpellPick[]) => readonly SpellPick[]) =>
    form.change((newest) => ({ picks: change(newest.picks) }));
  // What was still to come before a maintenance pause comes no more.
  const drop = useEffectEvent(() => setPicks((all) => all.filter(({ spell }) => spell)));
  useEffect(() => drop(), []);
  const [, run] = useBusy();
  const busy = form.isSending;

  const choice = {
    rolled: points.rolled,
    subclassId,
    ...(level.asi && { asi }),
    spells: picks.flatMap(({ spell }) => spell ?? []),
  };
  const isReady = (!level.asi || isImproved(asi)) && (!needsSubclass || subclassId !== null);
  /** For what has been asked for, and belongs to the level. */
  const isWaiting = busy || points.rolling || picks.some(({ spell }) => !spell);

  const finish = () =>
    run(async (isWanted) => {
      const { ctl, say } = cf.getState();
      const raise = (newest: CharacterSheet) => raisedTo(next, data, newest, choice);
      if (!(await form.whileSending(ctl.sheets.save(characterId, raise, say)))) return;
      say(`${name} is level ${next}.`);
      if (isWanted()) onClose();
    });

  return (
    <CfWindow label={`Level up: ${name}`} width={920} onClose={onClose}>
      <Head characterId={characterId} sheet={sheet} preview={preview} onClose={onClose} />
      <div className={styles.columns}>
        <div>
          <HitPoints
            hitDie={cls.hitDie}
            conMod={mod(sheet, "con")}
            now={sheet.hp.max}
            then={levelUpSheet(data, sheet, choice).hp.max}
            points={points}
          />
          {level.asi && (
            <Improvement
              data={data}
              scores={sheet.abilities}
              asi={asi}
              setAsi={(next) => form.change({ asi: next })}
            />
          )}
          {needsSubclass && (
            <Subclass
              cls={cls}
              chosen={subclassId}
              onChoose={(id) => form.change({ subclassId: id })}
            />
          )}
        </div>
        <div>
          {cls.spellAbility && (
            <SpellPicks
              rules={rules}
              cls={cls}
              level={next}
              mod={mod(sheet, cls.spellAbility)}
              have={sheet.spellcasting.spells}
              picks={picks}
              setPicks={setPicks}
            />
          )}
          <DoneForYou preview={preview} />
        </div>
      </div>
      <footer className={styles.foot}>
        <p>Your game master sees this level up in the table’s history. {data.credit}</p>
        <Button disabled={!isReady || isWaiting} aria-busy={isReady && isWaiting} onClick={finish}>
          {busy ? "Saving…" : `Finish level ${next}`}
        </Button>
      </footer>
    </CfWindow>
  );
}

function Head(props: Pick<Props, "characterId" | "sheet" | "preview" | "onClose">) {
  const { characterId, sheet, preview, onClose } = props;
  const { cls, next } = preview;
  const who = useWho(characterId);
  const subclass = sheet.classes[0]?.subclass;
  return (
    <header className={styles.head}>
      <Portrait character={who} size={76} ring="good" />
      <div>
        <p className={styles.kicker}>Level up</p>
        <h2>
          <EmojiText text={who.name} /> reaches level {next}
        </h2>
        <p>
          {cls.name} {next - 1}
          {subclass && ` (${subclass})`} → {cls.name} {next}
        </p>
      </div>
      <Button small look="quiet" onClick={onClose}>
        Finish later
      </Button>
    </header>
  );
}
