interface Props {
  onMessage: (userId: string) => void;
  onCall?: (userId: string) => void;
  /** Opens a friend's broadcast. */
  onWatch?: (userId: string) => void;
}

export function SocialStrip(_: Props) {
  return null;
}
