import { useCf, useCfStore } from "../basics/cf";
import { SheetWindow } from "../characters/sheet/SheetWindow";
import { StatBlock } from "../characters/statBlock/StatBlock";

/** Over the table: the sheet of a character, or the numbers that only game masters see. */
export function CharacterWindows() {
  const cf = useCfStore();
  const sheetId = useCf((table) => table.sheetId);
  const statBlock = useCf(({ isGm, statBlock }) => (isGm ? statBlock : null));
  if (sheetId) {
    return (
      <SheetWindow
        key={sheetId}
        characterId={sheetId}
        onClose={() => cf.setState({ sheetId: null })}
      />
    );
  }
  return (
    statBlock && (
      <StatBlock
        key={JSON.stringify(statBlock)}
        of={statBlock}
        onClose={() => cf.setState({ statBlock: null })}
      />
    )
  );
}
