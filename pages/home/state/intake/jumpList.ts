// What the person chose in the jump list or the dock menu.
import type { ShortcutAction } from "../../../../bridge/records/ShortcutAction";
import { session } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { changeStatus } from "../account";
import { leaveFor, showFriends } from "../place";
import { openSettings } from "../settings";

const ACTIONS: Record<ShortcutAction, () => unknown> = {
  "new-message": () => leaveFor(() => showFriends("all")),
  "quiet-hours": () => openSettings("general", "quiet-hours"),
  "status:online": () => changeStatus({ status: "online" }),
  "status:away": () => changeStatus({ status: "away" }),
  "status:dnd": () => changeStatus({ status: "dnd" }),
};

/** The host hands an action out once, so it counts for as long as the same person is here. */
async function takeShortcut(): Promise<void> {
  const asker = session()?.user.id;
  const action = await nimbro.shortcuts.take().catch(() => null);
  if (action && asker === session()?.user.id) ACTIONS[action]();
}

export function startJumpList(): () => void {
  void takeShortcut();
  return nimbro.onEvent(({ type }) => {
    if (type === "shortcut") void takeShortcut();
  });
}
