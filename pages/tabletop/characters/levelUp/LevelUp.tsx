interface Props {
  characterId: string;
  onClose: () => void;
}

export const LevelUp = (_: Props) => null;
