import type { WaitingInvite } from "../../../../bridge/records/constellations/Joining";
import { memberCountLabel } from "../../../chat/basics/titles";
import { Button } from "../../../foundation/controls/Button";
import { firstName } from "../../../people/basics/names";
import { useInvites } from "../../basics/lists/lists";
import { accept, decline, useIsUnderWay } from "./entering";
import styles from "./Invites.module.css";
import { Subject } from "./Subject";

/** To constellations in which somebody waits for me. */
export function Invites() {
  const invites = useInvites();
  if (invites.length === 0) return null;
  return (
    <section className={styles.invites}>
      <h2>Invites</h2>
      <ul>
        {invites.map((invite) => (
          <Invite key={invite.id} invite={invite} />
        ))}
      </ul>
    </section>
  );
}

function Invite({ invite }: { invite: WaitingInvite }) {
  const { id, by, constellation } = invite;
  const isBusy = useIsUnderWay(id);
  return (
    <li className={styles.invite}>
      <Subject
        constellation={constellation}
        line={`${firstName(by)} invited you · ${memberCountLabel(constellation.memberCount)}`}
      >
        <Button small look="quiet" disabled={isBusy} onClick={() => decline(invite)}>
          Decline
        </Button>
        <Button small disabled={isBusy} onClick={() => accept(invite)}>
          Join
        </Button>
      </Subject>
    </li>
  );
}
