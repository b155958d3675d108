import type { RollMode } from "../../rules/rollTexts";

interface Props {
  characterId: string;
  rollWith: RollMode;
}

export const ActionsSection = (_: Props) => null;
