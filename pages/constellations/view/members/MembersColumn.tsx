import { IconButton } from "../../../foundation/controls/IconButton";
import { AddFriendIcon } from "../../../foundation/icons/people";
import { useLinger } from "../../../foundation/motion/useLinger";
import { can } from "../../basics/rights";
import { useBeside } from "../beside";
import { useConstellation, useHere } from "../here";
import { Members } from "./Members";
import styles from "./MembersColumn.module.css";

/** Who belongs to the constellation, beside a nebula. */
export function MembersColumn() {
  const { shown, leaving } = useLinger(useBeside(({ showsMembers }) => showsMembers));
  if (!shown) return null;
  return (
    // The focus comes here when the row that it would return to has gone.
    <aside className={styles.column} aria-label="Members" tabIndex={-1} inert={leaving}>
      <Head />
      <Members />
    </aside>
  );
}

function Head() {
  const { constellationId, actions } = useHere();
  const { onInvite } = actions;
  const mayInvite = useConstellation((detail) => can(detail, "invite"));
  const count = useConstellation(({ membersPartial, memberCount, members }) =>
    membersPartial ? memberCount : members.filter(({ user }) => !user.bot).length,
  );
  return (
    <header className={`drag-area ${styles.head}`}>
      <h2>Members · {count.toLocaleString()}</h2>
      {mayInvite && onInvite && (
        <IconButton label="Invite people" onClick={() => onInvite(constellationId)}>
          <AddFriendIcon size={18} />
        </IconButton>
      )}
    </header>
  );
}
