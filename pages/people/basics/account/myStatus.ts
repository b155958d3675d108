// My own status: the page's one copy of it.
import type { MyStatus, StatusChanges } from "../../../../bridge/records/MyStatus";
import { reuse } from "../../../foundation/answers/reuse";
import { serverCopy } from "../../../foundation/answers/serverCopy";
import type { Tell } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { statusClearEndsAt } from "../../../foundation/time/statusExpiry";
import { useMyAccount } from "./myAccount";

const copy = serverCopy(
  {
    getState: () => useMyAccount.getState().myStatus,
    setState: (next: MyStatus) =>
      useMyAccount.setState(({ myStatus }) => ({ myStatus: reuse(myStatus, next) })),
  },
  { ask: () => nimbro.status.get(), take: (_, told) => told },
);

export const refreshStatus = copy.load;

/** For what this computer knows of my status before the server tells it. */
export const hearStatus = copy.hear;

/** A new text stays for good, unless its end is named with it. */
function shownOf(changes: StatusChanges): Partial<MyStatus> {
  const { status, statusText, statusClearAfter = "never", timeZone = "UTC" } = changes;
  const shown: Partial<MyStatus> = status ? { status } : {};
  if (statusText === undefined) return shown;
  const end = statusText ? statusClearEndsAt(statusClearAfter, Date.now(), timeZone) : null;
  return {
    ...shown,
    statusText: statusText || null,
    statusTextEndsAt: end === null ? null : new Date(end).toISOString(),
  };
}

/** Shows at once. Answers whether the server took the change; `tell` hears why not. */
export async function changeMyStatus(changes: StatusChanges, tell: Tell): Promise<boolean> {
  const shown = shownOf(changes);
  const result = await copy.change("status", {
    show: (old) => ({ ...old, ...shown }),
    send: () => nimbro.status.set(changes),
    take: (shown, told) => told ?? shown,
    tell,
  });
  return result?.ok === true;
}
