interface Props {
  characterId: string;
}

export const FeaturesTab = (_: Props) => null;
