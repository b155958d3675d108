import { Checkbox } from "../../../foundation/controls/Checkbox";
import { useCf } from "../../basics/cf";
import hints from "../../basics/hint.module.css";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { Section } from "../Section";
import { NameField, SheetLinkField } from "./CharacterFields";
import { ClassFields } from "./ClassFields";
import styles from "./Details.module.css";
import { SheetNumber, SheetText } from "./fields";
import { HitPointFields } from "./HitPointFields";

interface Props {
  characterId: string;
}

/** All of a character that is a word or a number. */
export function Details(props: Props) {
  const { lockedField } = useSheetEditor(props.characterId);
  return (
    <Section title="Details">
      <div className={styles.fields}>
        <div>
          <NameField {...props} />
          <SheetText label="Race" field="race" maxLength={60} {...props} />
        </div>
        <ClassFields {...props} />
        <div>
          <SheetText label="Background" field="background" maxLength={60} {...props} />
          <SheetText label="Alignment" field="alignment" maxLength={40} {...props} />
        </div>
        <div>
          <SheetNumber label="Experience points" field="xp" max={1_000_000} {...props} />
          <SheetNumber label="Armor class" field="ac" max={50} isLocked={lockedField} {...props} />
          <SheetText label="Armor" field="acNote" maxLength={60} placeholder="Leather" {...props} />
        </div>
        <div>
          <HitPointFields {...props} />
          <SheetNumber label="Speed (ft)" field="speed" max={500} {...props} />
        </div>
        <div>
          <SheetNumber
            label="Extra initiative"
            field="initiativeBonus"
            min={-20}
            max={20}
            {...props}
          />
          <SheetText
            label="Senses"
            field="senses"
            maxLength={200}
            placeholder="Darkvision 60 ft"
            {...props}
          />
        </div>
        <div>
          <SheetLinkField {...props} />
        </div>
      </div>
      <Lock {...props} />
    </Section>
  );
}

/** The game master keeps these numbers, or a player reads that they do. */
function Lock({ characterId }: Props) {
  const isGm = useCf((table) => table.isGm);
  const { change, lockedField } = useSheetEditor(characterId);
  const isLocked = useSheet(characterId, ({ locked }) => locked);
  if (isGm) {
    return (
      <Checkbox checked={isLocked} onChange={(locked) => change((sheet) => ({ ...sheet, locked }))}>
        Lock armor class and most hit points for the player
      </Checkbox>
    );
  }
  return (
    lockedField && (
      <p className={hints.hint}>
        The game master locked this sheet's armor class and most hit points.
      </p>
    )
  );
}
