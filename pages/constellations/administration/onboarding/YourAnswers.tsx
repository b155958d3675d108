interface Props {
  onClose: () => void;
}

export const YourAnswers = (_: Props) => null;
