import type { User } from "../../../bridge/records/User";
import { Avatar, type AvatarLook } from "./Avatar";
import styles from "./FaceButton.module.css";

interface Props extends AvatarLook {
  person: User;
  onOpen?: (person: User) => void;
  /** For a face beside a menu that leads to the same card: Tab then has one stop less. */
  tabIndex?: -1;
}

/** A face that opens the person's card, where there is one to open. */
export function FaceButton({ person, onOpen, tabIndex, className = "", ...look }: Props) {
  const { id, displayName, avatarVersion } = person;
  const face = { id, name: displayName, avatarVersion, ...look };
  const whose = look.mine ? "your" : `${displayName}'s`;
  if (!onOpen) return <Avatar {...face} className={className} />;
  return (
    <button
      type="button"
      tabIndex={tabIndex}
      className={`${styles.face} ${className}`}
      title="View profile"
      onClick={() => onOpen(person)}
    >
      {/* A label on the button itself would have to contain the initials. */}
      <span role="img" aria-label={`View ${whose} profile`}>
        <Avatar {...face} />
      </span>
    </button>
  );
}
