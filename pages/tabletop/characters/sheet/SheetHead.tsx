import { useEffect } from "react";
import { Button } from "../../../foundation/controls/Button";
import { WorkButton } from "../../../foundation/controls/WorkButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCfStore } from "../../basics/cf";
import { loadBuilder } from "../../basics/reference";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { useWorkOn } from "../../basics/useWorkOn";
import { classesLine } from "../../rules/classLine";
import { LEVEL_MAX, nextLevelXp, totalLevel } from "../../rules/numbers";
import { OutsideSheet } from "../OutsideSheet";
import { SheetPortrait } from "../SheetPortrait";
import { useRules } from "../useRules";
import { useWho } from "../useWho";
import { PlayedBy } from "./PlayedBy";
import { type Rest, takeRest } from "./resting";
import styles from "./sheetWindow.module.css";

interface Props {
  characterId: string;
  onLevelUp: () => void;
}

/** Who it is, and what takes longer than a turn. */
export function SheetHead({ characterId, onLevelUp }: Props) {
  const { name, kind } = useWho(characterId);
  const { canEdit } = useSheetEditor(characterId);
  const line = useSheet(characterId, ({ race, classes, background, alignment }) =>
    [race, classesLine(classes), background, alignment].filter(Boolean).join(" · "),
  );
  return (
    <header className={styles.head}>
      <SheetPortrait characterId={characterId} size={72} ring="good" change="Change portrait" />
      <div className={styles.who}>
        <h2>
          <EmojiText text={name} />
        </h2>
        <p>
          <EmojiText text={line || (kind === "npc" ? "NPC" : "Player character")} />
        </p>
        <Notes characterId={characterId} />
      </div>
      {canEdit && <Pauses characterId={characterId} onLevelUp={onLevelUp} />}
    </header>
  );
}

const thousands = (number: number): string => number.toLocaleString("en-US");

function Notes({ characterId }: Pick<Props, "characterId">) {
  const { kind, ownerId } = useWho(characterId);
  const xp = useSheet(characterId, (sheet) => sheet.xp ?? 0);
  const next = useSheet(characterId, (sheet) => nextLevelXp(totalLevel(sheet)));
  return (
    <div className={styles.notes}>
      {kind === "pc" && (
        <span>
          XP {thousands(xp)}
          {next !== null && ` / ${thousands(next)}`}
        </span>
      )}
      <OutsideSheet characterId={characterId} text="D&D Beyond sheet ↗" />
      <PlayedBy characterId={characterId} />
      {kind === "npc" && !ownerId && <span className={styles.pill}>NPC · game masters only</span>}
    </div>
  );
}

function Pauses({ characterId, onLevelUp }: Pick<Props, "characterId" | "onLevelUp">) {
  const { kind } = useWho(characterId);
  const level = useSheet(characterId, ({ classes }) => classes[0]?.level ?? 1);
  return (
    <div className={styles.pauses}>
      {kind === "pc" && level < LEVEL_MAX && (
        <LevelUpPause characterId={characterId} onLevelUp={onLevelUp} />
      )}
      <RestButton characterId={characterId} length="short">
        Short rest
      </RestButton>
      <RestButton characterId={characterId} length="long">
        Long rest
      </RestButton>
    </div>
  );
}

interface RestProps extends Pick<Props, "characterId"> {
  length: Rest;
  children: string;
}

function RestButton({ characterId, length, children }: RestProps) {
  const cf = useCfStore();
  const { busy, rests, run } = useWorkOn(characterId);
  return (
    <Button
      look="quiet"
      small
      disabled={rests}
      aria-busy={busy}
      onClick={({ detail }) => detail < 2 && void run(() => takeRest(cf, characterId, length))}
    >
      {children}
    </Button>
  );
}

/** What the next level brings is loaded ahead: then it opens whole. */
function LevelUpPause({ characterId, onLevelUp }: Pick<Props, "characterId" | "onLevelUp">) {
  const { flush } = useSheetEditor(characterId);
  const rules = useRules(characterId);
  useEffect(() => void loadBuilder(rules), [rules]);
  return (
    <WorkButton
      look="quiet"
      small
      work={async (isWanted) => {
        if ((await flush()) && isWanted()) onLevelUp();
      }}
    >
      Level up
    </WorkButton>
  );
}
