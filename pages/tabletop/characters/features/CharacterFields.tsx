// What belongs to the character and not to the sheet. It is written at once.
import { useRef, useState } from "react";
import { CHARACTER_NAME_MAX } from "../../basics/actions/characters";
import { useCfStore } from "../../basics/cf";
import { characterBy } from "../../basics/sheets/sheetOf";
import { useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { useWho } from "../useWho";
import { TextField } from "./fields";

interface Props {
  characterId: string;
}

/** What was refused stays in its box, to be mended or sent again, until the character has something else there. */
function useWritten(characterId: string, field: "name" | "ddbUrl") {
  const cf = useCfStore();
  const { canEdit, patchChar } = useSheetEditor(characterId);
  const value = useWho(characterId)[field];
  const [refused, setRefused] = useState<{ typed: string; instead: typeof value }>();
  const last = useRef<object>(null);

  async function write(typed: string, changes: Parameters<typeof patchChar>[0]): Promise<void> {
    last.current = changes;
    setRefused(undefined);
    const isTaken = await patchChar(changes);
    const instead = characterBy(cf.getState().t, characterId)?.[field] ?? null;
    if (!isTaken && last.current === changes) setRefused({ typed, instead });
  }
  const open = refused?.instead === value ? refused.typed : null;
  return {
    box: { disabled: !canEdit, value: open ?? value ?? "", isRefused: open !== null },
    write,
    forget: () => setRefused(undefined),
  };
}

export function NameField({ characterId }: Props) {
  const { box, write, forget } = useWritten(characterId, "name");
  return (
    <TextField
      label="Name"
      maxLength={CHARACTER_NAME_MAX}
      onChange={(typed) => {
        const name = typed.trim();
        if (name) void write(typed, { name });
        else forget();
      }}
      {...box}
    />
  );
}

export function SheetLinkField({ characterId }: Props) {
  const { box, write } = useWritten(characterId, "ddbUrl");
  return (
    <TextField
      label="D&D Beyond link"
      placeholder="https://www.dndbeyond.com/characters/12345678"
      maxLength={300}
      onChange={(typed) => void write(typed, { ddbUrl: typed.trim() || null })}
      {...box}
    />
  );
}
