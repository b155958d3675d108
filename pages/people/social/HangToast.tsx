import type { User } from "../../../bridge/records/User";

interface Props {
  person: User;
  onMessage: () => void;
  onCall?: () => void;
  onClose: () => void;
}

export function HangToast(_: Props) {
  return null;
}
