interface Props {
  userId: string;
  /** The display name of whose games they are. */
  name: string;
  isMe: boolean;
  onClose: () => void;
  /** It slides out, and takes no input. */
  leaving?: boolean;
}

export function MyGamesPanel(_: Props) {
  return null;
}
