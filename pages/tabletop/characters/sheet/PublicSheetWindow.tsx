import { CloseButton } from "../../../foundation/controls/CloseButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf } from "../../basics/cf";
import { Portrait } from "../../basics/Portrait";
import { characterBy } from "../../basics/sheets/sheetOf";
import { CONDITIONS } from "../../rules/vocabulary";
import { CfWindow } from "../../table/CfWindow";
import { HpLine } from "./HpLine";
import { PlayedBy } from "./PlayedBy";
import styles from "./sheetWindow.module.css";
import { Vital } from "./Vital";

interface Props {
  characterId: string;
  onClose: () => void;
}

const nameOf = (condition: string): string =>
  CONDITIONS.find(({ id }) => id === condition)?.name ?? condition;

/** What everybody may know of somebody else's character. */
export function PublicSheetWindow({ characterId, onClose }: Props) {
  const character = useCf(({ t }) => characterBy(t, characterId));
  if (!character || character.full) return null;
  const { name, summary } = character;
  const { race, classLine, ac, hp, conditions } = summary;
  return (
    <CfWindow label={`${name}'s sheet`} width={480} onClose={onClose}>
      <header className={styles.head}>
        <Portrait character={character} size={72} ring="good" />
        <div className={styles.who}>
          <h2>
            <EmojiText text={name} />
          </h2>
          <p>
            <EmojiText text={[race, classLine].filter(Boolean).join(" · ") || "Player character"} />
          </p>
          <div className={styles.notes}>
            <PlayedBy characterId={characterId} />
          </div>
        </div>
        <CloseButton label="Close sheet" onClick={onClose} />
      </header>
      <div className={styles.vitals}>
        <Vital icon="shield" value={ac} label="Armor class" />
        <div className={styles.health}>
          <HpLine hp={hp} />
        </div>
      </div>
      {conditions.length > 0 && (
        <p className={styles.conditions}>Conditions: {conditions.map(nameOf).join(", ")}</p>
      )}
    </CfWindow>
  );
}
