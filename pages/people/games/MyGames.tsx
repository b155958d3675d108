import type { User } from "../../../bridge/records/User";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { MyGamesPanel } from "./MyGamesPanel";

/** One's own games, alone over the page. */
export function MyGames({ me, onClose }: { me: User; onClose: () => void }) {
  return (
    <Dialog aria-label="My games" onClose={onClose}>
      <MyGamesPanel isMe userId={me.id} name={me.displayName} onClose={onClose} />
    </Dialog>
  );
}
