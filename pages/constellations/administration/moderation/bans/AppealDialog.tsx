interface Props {
  appealId: string;
  /** It is decided. */
  onDone: () => void;
  onClose: () => void;
}

export const AppealDialog = (_: Props) => null;
