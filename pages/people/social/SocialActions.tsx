interface Props {
  /** While my own broadcast runs. */
  live?: { viewers: number };
  onGoLive?: () => void;
  onManageLive?: () => void;
}

export function SocialActions(_: Props) {
  return null;
}
