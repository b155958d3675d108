import { useState } from "react";
import { NumBox } from "../../basics/boxes";
import { useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { signed } from "../../basics/signed";
import { abilityMod } from "../../rules/numbers";
import { ABILITIES, ABILITY_NAMES, type Ability } from "../../rules/vocabulary";
import { EditToggle } from "../EditToggle";
import { InWords } from "../InWords";
import { Section } from "../Section";
import styles from "./Abilities.module.css";
import type { OverviewProps } from "./Overview";

interface TileProps extends OverviewProps {
  ability: Ability;
}

export function Abilities(props: OverviewProps) {
  const { canEdit } = useSheetEditor(props.characterId);
  const [isEditing, setEditing] = useState(false);
  const Tile = canEdit && isEditing ? ScoreTile : CheckTile;
  return (
    <Section
      title="Abilities"
      aside={
        <>
          {Tile === CheckTile && <span>tap to roll a check</span>}
          {canEdit && <EditToggle on={isEditing} set={setEditing} what="ability scores" />}
        </>
      }
    >
      <div className={styles.tiles}>
        {ABILITIES.map((ability) => (
          <Tile key={ability} ability={ability} {...props} />
        ))}
      </div>
    </Section>
  );
}

function CheckTile({ characterId, rollCheck, ability }: TileProps) {
  const score = useSheet(characterId, ({ abilities }) => abilities[ability]);
  const bonus = abilityMod(score);
  return (
    <button type="button" onClick={() => void rollCheck(bonus, `${ABILITY_NAMES[ability]} check`)}>
      <InWords name={`Roll ${ability.toUpperCase()} check (${signed(bonus)})`}>
        <b>{ability.toUpperCase()}</b>
        <strong>{signed(bonus)}</strong>
        <span>{score}</span>
      </InWords>
    </button>
  );
}

function ScoreTile({ characterId, ability }: TileProps) {
  const { change } = useSheetEditor(characterId);
  const score = useSheet(characterId, ({ abilities }) => abilities[ability]);
  return (
    <div>
      <b>{ability.toUpperCase()}</b>
      <strong>{signed(abilityMod(score))}</strong>
      <NumBox
        label={`${ABILITY_NAMES[ability]} score`}
        min={1}
        max={30}
        value={score}
        onChange={(next) =>
          change((sheet) => ({ ...sheet, abilities: { ...sheet.abilities, [ability]: next } }))
        }
      />
    </div>
  );
}
