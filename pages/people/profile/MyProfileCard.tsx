import type { User } from "../../../bridge/records/User";
import { Dialog } from "../../foundation/dialogs/Dialog";

interface Props {
  me: User;
  onClose: () => void;
  onEditProfile?: () => void;
}

/** One's own profile, as a friend or anybody else sees it. */
export function MyProfileCard({ me, onClose }: Props) {
  return <Dialog aria-label={`${me.displayName} profile`} onClose={onClose} />;
}
