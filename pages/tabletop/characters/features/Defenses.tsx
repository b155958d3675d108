import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { toggled } from "../../../foundation/toggled";
import { keyed } from "../../basics/sheets/entries";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { DAMAGE_TYPES } from "../../rules/vocabulary";
import { Chip } from "../../table/Chip";
import { Section } from "../Section";
import styles from "./Defenses.module.css";

interface Props {
  characterId: string;
}

const DEFENSES = [
  { field: "resist", title: "Resistant to", label: "Resistances" },
  { field: "vulnerable", title: "Vulnerable to", label: "Vulnerabilities" },
  { field: "immune", title: "Immune to", label: "Immunities" },
] as const;

/** Against which damage, and, for a monster, by what else it is special. */
export const Defenses = ({ characterId }: Props) => (
  <Section title="Defenses">
    {DEFENSES.map((defense) => (
      <DamageTypes key={defense.field} characterId={characterId} {...defense} />
    ))}
    <MonsterTraits characterId={characterId} />
  </Section>
);

function DamageTypes({ characterId, field, title, label }: Props & (typeof DEFENSES)[number]) {
  const { canEdit, change } = useSheetEditor(characterId);
  const held = useSheet(characterId, (sheet) => sheet[field]);
  const shown = canEdit ? DAMAGE_TYPES : DAMAGE_TYPES.filter((type) => held.includes(type));
  return (
    <div className={styles.defense}>
      <h4>{title}</h4>
      <fieldset aria-label={label}>
        {shown.map((type) => {
          const isOn = held.includes(type);
          return (
            <Chip
              key={type}
              isOn={isOn}
              disabled={!canEdit}
              onClick={() =>
                change((sheet) => ({ ...sheet, [field]: toggled(sheet[field], type, !isOn) }))
              }
            >
              {type}
            </Chip>
          );
        })}
      </fieldset>
    </div>
  );
}

function MonsterTraits({ characterId }: Props) {
  const monster = useSheet(characterId, (sheet) => sheet.monster);
  if (!monster) return null;
  const traits = [...monster.traits, ...monster.reactions, ...monster.legendary];
  return (
    traits.length > 0 && (
      <div className={styles.traits}>
        {keyed(traits).map(([key, { name, text }]) => (
          <p key={key}>
            <strong>
              <EmojiText text={`${name}.`} />
            </strong>{" "}
            <EmojiText text={text} />
          </p>
        ))}
      </div>
    )
  );
}
