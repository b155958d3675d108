import { useBusy } from "../../../foundation/answers/useBusy";
import { useCfStore } from "../../basics/cf";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { signed } from "../../basics/signed";
import { sumOf } from "../../rules/arithmetic";
import { initiativeBonus, sheetProf } from "../../rules/numbers";
import type { RollCheck } from "../rollCheck";
import { HpLine } from "./HpLine";
import { HpTools } from "./HpTools";
import { spendHitDie } from "./hitPoints";
import styles from "./sheetWindow.module.css";
import { Vital, VitalButton } from "./Vital";

interface Props {
  characterId: string;
}

/** What counts in every fight, whichever tab is open. */
export const Vitals = ({ characterId, rollCheck }: Props & { rollCheck: RollCheck }) => (
  <div className={styles.vitals}>
    <ArmorClass characterId={characterId} />
    <Health characterId={characterId} />
    <Initiative characterId={characterId} rollCheck={rollCheck} />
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

function HitPoints({ characterId }: Props) {
  const hp = useSheet(characterId, (sheet) => sheet.hp);
  return <HpLine hp={hp} />;
}

function Health({ characterId }: Props) {
  const { canEdit } = useSheetEditor(characterId);
  return (
    <div className={styles.health}>
      <HitPoints characterId={characterId} />
      {canEdit && <HpTools characterId={characterId} />}
    </div>
  );
}

function Initiative({ characterId, rollCheck }: Props & { rollCheck: RollCheck }) {
  const bonus = useSheet(characterId, initiativeBonus);
  return (
    <VitalButton
      icon="dice"
      value={signed(bonus)}
      label="Initiative"
      note="tap to roll"
      name={`Roll initiative (${signed(bonus)})`}
      onPress={() => void rollCheck(bonus, "initiative")}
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
  const [busy, run] = useBusy();
  const total = sumOf(hitDice.map(({ max }) => max));
  const left = total - sumOf(hitDice.map(({ used }) => used));
  return (
    <VitalButton
      icon="heart"
      value={`${left}/${total}`}
      label="Hit dice"
      note={hitDice.map(({ die }) => `d${die}`).join(" + ") || "—"}
      name={`Hit dice: ${left} of ${total} left. Spend one to heal`}
      title="Spend a hit die (rolls it plus your Constitution and heals that much)"
      disabled={!canEdit || left === 0}
      busy={busy}
      // The second half of a double click would spend one more, after a quick answer.
      onPress={({ detail }) => detail < 2 && void run(() => spendHitDie(cf, characterId))}
    />
  );
}
