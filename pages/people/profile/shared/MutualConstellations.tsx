interface Props {
  userId: string;
  /** The person's display name. */
  name: string;
  onOpenConstellation?: (constellationId: string) => void;
}

export function MutualConstellations(_: Props) {
  return null;
}
