import type { Character } from "../../../../bridge/records/tabletop/Character";

export interface BringProps {
  onBack: () => void;
  onMade: (character: Character) => void;
}

export const ImportPanel = (_: BringProps) => null;
