/**
 * Renders nothing, whatever nickname or placeholder it is given.
 */
interface Props {
  userId: string;
  nickname: string | null;
  placeholder: string;
}

export function NicknameRow(_: Props) {
  return null;
}
