/*
 * Renders nothing, whatever person and handler it is given.
 */
import type { User } from "../../../../bridge/records/User";

interface Props {
  userId: string;
  onViewPerson: (person: User) => void;
}

export function MutualFriends(_: Props) {
  return null;
}
