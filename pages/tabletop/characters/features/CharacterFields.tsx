// What belongs to the character and not to the sheet. It is written at once.
import { CHARACTER_NAME_MAX } from "../../basics/actions/characters";
import { useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { useWho } from "../useWho";
import { TextField } from "./fields";

interface Props {
  characterId: string;
}

export function NameField({ characterId }: Props) {
  const { canEdit, patchChar } = useSheetEditor(characterId);
  const { name } = useWho(characterId);
  return (
    <TextField
      label="Name"
      maxLength={CHARACTER_NAME_MAX}
      disabled={!canEdit}
      value={name}
      onChange={(next) => next.trim() && void patchChar({ name: next.trim() })}
    />
  );
}

export function SheetLinkField({ characterId }: Props) {
  const { canEdit, patchChar } = useSheetEditor(characterId);
  const { ddbUrl } = useWho(characterId);
  return (
    <TextField
      label="D&D Beyond link"
      placeholder="https://www.dndbeyond.com/characters/12345678"
      maxLength={300}
      disabled={!canEdit}
      value={ddbUrl ?? ""}
      onChange={(next) => void patchChar({ ddbUrl: next.trim() || null })}
    />
  );
}
