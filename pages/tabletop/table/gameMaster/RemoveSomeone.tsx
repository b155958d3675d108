import { useId, useState } from "react";
import { useShallow } from "zustand/react/shallow";
import type { TableMember } from "../../../../bridge/records/tabletop/TableState";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button } from "../../../foundation/controls/Button";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { removePlayer } from "../../basics/actions/steering";
import { useCf, useCfStore } from "../../basics/cf";
import { Fold } from "../Fold";
import styles from "./RemoveSomeone.module.css";

/** Folded away: nobody removes a player in passing. */
export function RemoveSomeone() {
  const players = useCf(
    useShallow(({ t, me }) =>
      t.members.filter(({ userId, role }) => role !== "gm" && userId !== me.id),
    ),
  );
  return (
    <Fold title="Remove someone from the table…">
      {/* The keyboard goes on from here when a player has gone. */}
      <div tabIndex={-1} className={styles.players}>
        {players.length === 0 && <p>Only players can be removed.</p>}
        <ul>
          {players.map((player) => (
            <Player key={player.userId} player={player} />
          ))}
        </ul>
      </div>
    </Fold>
  );
}

function Player({ player }: { player: TableMember }) {
  const { userId, user } = player;
  const [isAsked, setAsked] = useState(false);
  const nameId = useId();
  const name = user?.displayName || "Someone";
  return (
    <li>
      <Avatar id={userId} name={name} avatarVersion={user?.avatarVersion} size={28} />
      <span id={nameId}>
        <EmojiText text={name} />
      </span>
      <Button look="quiet" small aria-describedby={nameId} onClick={() => setAsked(true)}>
        Remove
      </Button>
      {isAsked && <Question player={player} onClose={() => setAsked(false)} />}
    </li>
  );
}

/** It goes with its player, who may leave while it waits. */
function Question({ player, onClose }: { player: TableMember; onClose: () => void }) {
  const cf = useCfStore();
  const [busy, run] = useBusy();
  const remove = () =>
    run(async (isWanted) => {
      await removePlayer(cf, player.userId);
      if (isWanted()) onClose();
    });
  return (
    <ConfirmDialog
      danger
      title={`Remove ${player.user?.displayName || "them"} from this table?`}
      message="They can’t open it until you let them back from here."
      confirmLabel="Remove"
      busy={busy}
      onConfirm={() => void remove()}
      onCancel={onClose}
    />
  );
}
