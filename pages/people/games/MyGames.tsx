import type { User } from "../../../bridge/records/User";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { GamesView } from "./GamesView";
import styles from "./panel.module.css";

/** One's own games, alone over the page. */
export function MyGames({ me, onClose }: { me: User; onClose: () => void }) {
  return (
    <Dialog aria-label="My games" width={480} className={styles.alone} onClose={onClose}>
      <GamesView isMe userId={me.id} name={me.displayName} onClose={onClose} />
    </Dialog>
  );
}
