interface Props {
  characterId: string;
  onClose: () => void;
}

export const SheetWindow = (_: Props) => null;
