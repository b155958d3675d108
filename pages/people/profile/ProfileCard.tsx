import type { User } from "../../../bridge/records/User";
import { Dialog } from "../../foundation/dialogs/Dialog";
import type { ProfileActions } from "./ProfileActions";

interface Props {
  person: User;
  actions: ProfileActions;
  onClose: () => void;
}

/** Somebody else's profile, with what one can do together. */
export function ProfileCard({ person, onClose }: Props) {
  return <Dialog aria-label={`${person.displayName} profile`} onClose={onClose} />;
}
