import type { RollMode } from "../../rules/rollTexts";

interface Props {
  characterId: string;
  rollWith: RollMode;
  /** It has a tab for itself. */
  wide?: boolean;
}

export const SpellsSection = (_: Props) => null;
