/*
 * Draws the row of figures that a character's sheet shows beside its tabs. Each figure is a
 * component that selects just its own values by useSheet, so the row itself holds no state and
 * only hands the character's id down. Initiative and hit dice are buttons: the first rolls for a
 * waiting fight or as a plain check, the second runs spendHitDie, which rolls, marks the die as
 * used and heals in one change.
 */
import { rollOwn } from "../../basics/actions/fight";
import { useCf, useCfStore } from "../../basics/cf";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { signed } from "../../basics/signed";
import { fighterToken, unrolledOf } from "../../basics/turns";
import { useWorkOn } from "../../basics/useWorkOn";
import { countHitDice } from "../../rules/hitPoints";
import { initiativeBonus, sheetProf } from "../../rules/numbers";
import type { RollMode } from "../../rules/rollTexts";
import type { RollCheck } from "../rollCheck";
import { HpLine } from "./HpLine";
import { HpTools } from "./HpTools";
import { spendHitDie } from "./hitPoints";
import styles from "./sheetWindow.module.css";
import { Vital, VitalButton } from "./Vital";

interface Props {
  characterId: string;
}

interface RollProps extends Props {
  rollWith: RollMode;
  rollCheck: RollCheck;
}

/** What counts in every fight, whichever tab is open. */
export const Vitals = ({ characterId, ...rolls }: RollProps) => (
  <div className={styles.vitals}>
    <ArmorClass characterId={characterId} />
    <Health characterId={characterId} />
    <Initiative characterId={characterId} {...rolls} />
    <Speed characterId={characterId} />
    <Proficiency characterId={characterId} />
    <HitDice characterId={characterId} />
  </div>
);

function ArmorClass({ characterId }: Props) {
  const ac = useSheet(characterId, (sheet) => sheet.ac);
  const note = useSheet(characterId, (sheet) => sheet.acNote);
  return <Vital icon="shield" value={ac} label="Armor class" note={note} />;
}

/**
 * Reads the hit points apart from Health, so that the tools next to them don't hang on every
 * change of the numbers.
 */
function HitPoints({ characterId }: Props) {
  const hp = useSheet(characterId, (sheet) => sheet.hp);
  return <HpLine hp={hp} />;
}

function Health({ characterId }: Props) {
  // Whoever may not edit sees the line of hit points without the tools.
  const { canEdit } = useSheetEditor(characterId);
  return (
    <div className={styles.health}>
      <HitPoints characterId={characterId} />
      {canEdit && <HpTools characterId={characterId} />}
    </div>
  );
}

/** Where a fight waits for it, it counts there. The server knows no advantage for that. */
function Initiative({ characterId, rollWith, rollCheck }: RollProps) {
  const cf = useCfStore();
  const bonus = useSheet(characterId, initiativeBonus);
  // The id of the first token of this character that still has to roll in the fight, or undefined
  // when there is none. Selecting the plain id rather than the entry keeps other changes to the
  // table from drawing this again.
  const waitingId = useCf(
    (table) =>
      unrolledOf(table).find((each) => fighterToken(table, each)?.characterId === characterId)
        ?.tokenId,
  );
  // rollOwn is given only the token and so can't carry advantage or disadvantage. With either of
  // them chosen, the roll goes through rollCheck even while a fight waits.
  const roll = () =>
    waitingId && rollWith === "normal" ? rollOwn(cf, waitingId) : rollCheck(bonus, "initiative");
  return (
    <VitalButton
      icon="dice"
      value={signed(bonus)}
      label="Initiative"
      note="tap to roll"
      name={`Roll initiative (${signed(bonus)})`}
      onPress={() => void roll()}
    />
  );
}

function Speed({ characterId }: Props) {
  const speed = useSheet(characterId, (sheet) => sheet.speed);
  const others = useSheet(characterId, (sheet) => sheet.otherSpeeds);
  return <Vital icon="boot" value={`${speed} ft`} label="Speed" note={others} />;
}

function Proficiency({ characterId }: Props) {
  const bonus = useSheet(characterId, sheetProf);
  return <Vital value={signed(bonus)} label="Proficiency" />;
}

function HitDice({ characterId }: Props) {
  const cf = useCfStore();
  const hitDice = useSheet(characterId, (sheet) => sheet.hitDice);
  const { canEdit } = useSheetEditor(characterId);
  // While rests is true the button only says that it is disabled; a click still reaches onPress.
  // It is run that keeps a second press from spending another die while the first roll is out.
  const { rests, run } = useWorkOn(characterId);
  // Counts over all sizes together: two unused d8 and one unused d10 show as 3/3, with "d8 + d10"
  // as the note. At 0 left the button does nothing.
  const { left, all } = countHitDice(hitDice);
  return (
    <VitalButton
      icon="heart"
      value={`${left}/${all}`}
      label="Hit dice"
      note={hitDice.map(({ die }) => `d${die}`).join(" + ") || "—"}
      name={`Hit dice: ${left} of ${all} left. Spend one to heal`}
      title="Spend a hit die (rolls it plus your Constitution and heals that much)"
      disabled={!canEdit || left === 0}
      busy={rests}
      // The second half of a double click would spend one more, after a quick answer.
      onPress={({ detail }) => detail < 2 && void run(() => spendHitDie(cf, characterId))}
    />
  );
}
