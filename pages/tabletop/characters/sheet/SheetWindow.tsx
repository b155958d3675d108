/*
 * Picks the full or the public window by the character's own full flag, and changes over when that
 * flag does; without such a character it draws nothing.
 */
import { useCf } from "../../basics/cf";
import { characterBy } from "../../basics/sheets/sheetOf";
import { FullSheetWindow } from "./FullSheetWindow";
import { PublicSheetWindow } from "./PublicSheetWindow";

interface Props {
  characterId: string;
  onClose: () => void;
}

/** All that I may know of a character, over the table. */
export function SheetWindow({ characterId, onClose }: Props) {
  const isFull = useCf(({ t }) => characterBy(t, characterId)?.full);
  if (isFull === undefined) return null;
  const Window = isFull ? FullSheetWindow : PublicSheetWindow;
  return <Window characterId={characterId} onClose={onClose} />;
}
