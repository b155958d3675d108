import { useState } from "react";
import { Button } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { type CfContextValue, useCf } from "../../../basics/cf";
import { useBuilder } from "../../../basics/reference";
import { nameBy } from "../../../basics/sheets/sheetOf";
import { useSheet } from "../../../basics/sheets/useSheetEditor";
import { LevelUp } from "../../../characters/levelUp/LevelUp";
import { levelUpPreview } from "../../../rules/levelUp";
import { totalLevel } from "../../../rules/numbers";
import { rulesOf } from "../../../rules/rulesSets";
import { useHub } from "../hubCopy";
import styles from "./PartyProgress.module.css";

const myCharacter = ({ t, me }: CfContextValue): string | undefined =>
  t.characters.find(({ kind, full, ownerId }) => kind === "pc" && full && ownerId === me.id)?.id;

/** For the player of a character who has fallen behind the party. */
export function LevelUpCharacter() {
  const id = useCf(myCharacter);
  return id && <LevelUpButton key={id} characterId={id} />;
}

function LevelUpButton({ characterId }: { characterId: string }) {
  const name = useCf(({ t }) => nameBy(t, characterId));
  const data = useBuilder(useCf(({ t }) => rulesOf(t.campaign.settings)));
  const partyLevel = useHub(({ progress }) => progress.level);
  const isBehind = useSheet(
    characterId,
    (sheet) =>
      totalLevel(sheet) < partyLevel && data !== null && levelUpPreview(data, sheet) !== null,
  );
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      {isBehind && (
        <Button small onClick={() => setOpen(true)}>
          <span className={styles.name}>
            <EmojiText text={`Level up ${name}`} />
          </span>
        </Button>
      )}
      {isOpen && <LevelUp characterId={characterId} onClose={() => setOpen(false)} />}
    </>
  );
}
