import type { User } from "../../../../../bridge/records/User";

interface Props {
  person: User;
  /** They have gone. */
  onBanned: () => void;
  onClose: () => void;
}

export const BanDialog = (_: Props) => null;
