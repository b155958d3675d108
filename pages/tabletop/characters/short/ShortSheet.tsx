import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf } from "../../basics/cf";
import { useSheet, useWritesAtEnd } from "../../basics/sheets/useSheetEditor";
import { classesLine } from "../../rules/classLine";
import { countHitDice } from "../../rules/hitPoints";
import { OutsideSheet } from "../OutsideSheet";
import { SheetPortrait } from "../SheetPortrait";
import { useWho } from "../useWho";
import { AbilityChecks } from "./AbilityChecks";
import { ShortAttacks } from "./ShortAttacks";
import { ShortHp } from "./ShortHp";
import styles from "./ShortSheet.module.css";
import { Stat } from "./Stat";

interface Props {
  characterId: string;
}

/** A character beside the map: what one looks at and rolls in a fight. */
export function ShortSheet({ characterId }: Props) {
  const { kind } = useWho(characterId);
  const spell = useSheet(characterId, ({ concentration }) => concentration);
  useWritesAtEnd(characterId);
  return (
    <article className={styles.sheet}>
      <Head characterId={characterId} />
      <Ways characterId={characterId} />
      {kind === "pc" && (
        <p>Your portrait shows on your token, in the turn order and on your rolls.</p>
      )}
      <HitPoints characterId={characterId} />
      <Numbers characterId={characterId} />
      <AbilityChecks characterId={characterId} />
      <ShortAttacks characterId={characterId} />
      {spell && (
        <p className={styles.spell}>
          <EmojiText text={`Concentrating on ${spell}.`} />
        </p>
      )}
      <p>Tap an action or a stat to roll it.</p>
    </article>
  );
}

function Head({ characterId }: Props) {
  const { name, kind } = useWho(characterId);
  const line = useSheet(characterId, ({ race, classes }) =>
    [race, classesLine(classes)].filter(Boolean).join(" · "),
  );
  return (
    <header className={styles.head}>
      <SheetPortrait
        characterId={characterId}
        size={64}
        ring={kind === "npc" ? "danger" : "good"}
        change={`Change ${name}'s portrait`}
      />
      <div>
        <h2>
          <EmojiText text={name} />
        </h2>
        <p>
          <EmojiText text={line || (kind === "npc" ? "NPC" : "Player character")} />
        </p>
        <OutsideSheet characterId={characterId} text="Open the D&D Beyond sheet ↗" />
      </div>
    </header>
  );
}

function Ways({ characterId }: Props) {
  const openSheet = useCf((table) => table.openSheet);
  const openStatBlock = useCf((table) => table.openStatBlock);
  const isGm = useCf((table) => table.isGm);
  const isMonster = useSheet(characterId, ({ monster }) => monster !== null);
  return (
    <div className={styles.ways}>
      <Button small onClick={() => openSheet(characterId)}>
        Open the full sheet
      </Button>
      {isGm && isMonster && (
        <Button look="quiet" small onClick={() => openStatBlock({ characterId })}>
          Stat block
        </Button>
      )}
    </div>
  );
}

function HitPoints({ characterId }: Props) {
  const hp = useSheet(characterId, (sheet) => sheet.hp);
  return <ShortHp hp={hp} />;
}

function Numbers({ characterId }: Props) {
  const ac = useSheet(characterId, (sheet) => sheet.ac);
  const speed = useSheet(characterId, (sheet) => sheet.speed);
  const { left, all } = countHitDice(useSheet(characterId, (sheet) => sheet.hitDice));
  return (
    <div className={styles.stats}>
      <Stat label="Armor class" value={ac} />
      <Stat label="Speed" value={`${speed} ft`} />
      <Stat label="Hit dice" value={`${left}/${all}`} />
    </div>
  );
}
