interface Props {
  /** Another video takes the place of the one that runs. */
  changing: boolean;
  onClose: () => void;
  /** Where one's own screen can be shared instead. It closes the dialog. */
  onShareScreen?: () => void;
}

/** Asks for a link, and starts the video for everybody in the call. */
export function StartWatchDialog(_props: Props) {
  return null;
}
