/*
 * Sets a heading with the count and an invite button above the list of members, in a column that
 * comes and goes with showsMembers. While it is leaving it stays drawn but inert, so it takes no
 * clicks and no focus. Once it is gone its content is unmounted, and a search or an open card goes
 * with it.
 */
import { IconButton } from "../../../foundation/controls/IconButton";
import { AddFriendIcon } from "../../../foundation/icons/people";
import { useLinger } from "../../../foundation/motion/useLinger";
import { useConstellation, useHere } from "../../basics/here";
import { can } from "../../basics/rights";
import { openSettings } from "../../basics/settings";
import { useBeside } from "../beside";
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
  const { constellationId } = useHere();
  const mayInvite = useConstellation((detail) => can(detail, "invite"));
  // A partial list is too short to count, so the total is used. A full list is counted without
  // bots: five members of whom one is a bot make 4.
  const count = useConstellation(({ membersPartial, memberCount, members }) =>
    membersPartial ? memberCount : members.filter(({ user }) => !user.bot).length,
  );
  return (
    <header className={`drag-area ${styles.head}`}>
      <h2>Members · {count.toLocaleString()}</h2>
      {mayInvite && (
        <IconButton label="Invite people" onClick={() => openSettings(constellationId, "invites")}>
          <AddFriendIcon size={18} />
        </IconButton>
      )}
    </header>
  );
}
