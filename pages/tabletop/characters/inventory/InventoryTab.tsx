interface Props {
  characterId: string;
}

export const InventoryTab = (_: Props) => null;
