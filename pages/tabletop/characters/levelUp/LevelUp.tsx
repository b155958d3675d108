import { useState } from "react";
import { useBuilder } from "../../basics/reference";
import { useSheet } from "../../basics/sheets/useSheetEditor";
import { levelUpPreview } from "../../rules/levelUp";
import { LEVEL_MAX } from "../../rules/numbers";
import type { CharacterSheet } from "../../rules/sheet";
import { CfWindow } from "../../table/CfWindow";
import { useRules } from "../useRules";
import { useWho } from "../useWho";
import { firstLevel } from "./choosing";
import { NextLevel } from "./NextLevel";

interface Props {
  characterId: string;
  onClose: () => void;
}

/** The newest sheet, until it has risen: what leads to the next level stays while that is being saved. */
function useSheetBelow(characterId: string): CharacterSheet {
  const newest = useSheet(characterId, (sheet) => sheet);
  const [sheet, setSheet] = useState(newest);
  if (newest !== sheet && firstLevel(newest) <= firstLevel(sheet)) setSheet(newest);
  return sheet;
}

/** Takes a character to the next level of its first class. */
export function LevelUp({ characterId, onClose }: Props) {
  const { name } = useWho(characterId);
  const sheet = useSheetBelow(characterId);
  const rules = useRules(characterId);
  const data = useBuilder(rules);
  const preview = data && levelUpPreview(data, sheet);
  if (preview) {
    return (
      <NextLevel
        // Other choices are due then.
        key={`${preview.cls.id} ${preview.next}`}
        characterId={characterId}
        sheet={sheet}
        rules={rules}
        data={data}
        preview={preview}
        onClose={onClose}
      />
    );
  }
  const why =
    firstLevel(sheet) >= LEVEL_MAX
      ? `${name} is level ${LEVEL_MAX}: as high as it goes.`
      : `${name}'s class isn't in the rules, so level up on the sheet by hand.`;
  return (
    <CfWindow label="Level up" width={420} onClose={onClose}>
      <p>{data ? why : "Loading the rules…"}</p>
    </CfWindow>
  );
}
