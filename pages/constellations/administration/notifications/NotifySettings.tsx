interface Props {
  onClose: () => void;
}

export const NotifySettings = (_: Props) => null;
