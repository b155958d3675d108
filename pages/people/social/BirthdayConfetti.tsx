interface Props {
  userId: string;
  /** The friend's display name. */
  name: string;
}

export function BirthdayConfetti(_: Props) {
  return null;
}
