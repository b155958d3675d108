import type { Character } from "../../../../bridge/records/tabletop/Character";

interface Props {
  onClose: () => void;
  onMade: (character: Character) => void;
}

export const CharacterBuilder = (_: Props) => null;
