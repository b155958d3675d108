/*
 * Shows my face as a button and, once it is pressed, the menu in which the status is changed.
 * useMenuButton gives the props for the button and the state of the menu, null while it is closed.
 * The status itself belongs to the parent: current comes in, and onChange is passed on to the
 * menu.
 */
import type { MyStatus, StatusChanges } from "../../../bridge/records/MyStatus";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { dotFor, STATUS_LABEL } from "../../foundation/avatars/presence";
import { useMenuButton } from "../../foundation/menus/useMenuButton";
import { useLoaded } from "../../foundation/useLoaded";
import styles from "./StatusButton.module.css";

/**
 * A dynamic import, so the code of the menu doesn't load along with the button.
 */
const loadStatusMenu = () => import("./StatusMenu");

interface Props {
  me: User;
  current: MyStatus;
  /** Of the face. */
  size?: number;
  /** Answers whether the change was saved. */
  onChange: (changes: StatusChanges) => Promise<boolean>;
}

/** My face, which opens the menu of my status. */
export function StatusButton({ me, current, size = 40, onChange }: Props) {
  const { opener, menu } = useMenuButton();
  // Loading is asked for once the menu is open. StatusMenu is missing until then, so both are
  // tested before it is rendered.
  const { StatusMenu } = useLoaded(loadStatusMenu, menu !== null);
  return (
    <>
      <button
        type="button"
        className={styles.button}
        title="Change your status"
        {...opener}
        aria-haspopup="dialog"
      >
        {/* A label on the button itself would have to contain the initials. */}
        <span role="img" aria-label={`Change your status (now ${STATUS_LABEL[current.status]})`}>
          <Avatar
            mine
            id={me.id}
            name={me.displayName}
            avatarVersion={me.avatarVersion}
            size={size}
            status={dotFor(current.status)}
            ring="var(--bar)"
          />
        </span>
      </button>
      {menu && StatusMenu && (
        <StatusMenu current={current} button={menu.at} onChange={onChange} onClose={menu.onClose} />
      )}
    </>
  );
}
