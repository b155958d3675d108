// My own status, and what else the server keeps about my account.
import type { MyStatus, StatusChanges } from "../../../bridge/records/MyStatus";
import type { SignedInUser } from "../../../bridge/records/User";
import { startGameState, useGameState } from "../../desktop/basics/gameState";
import { nimbro } from "../../foundation/bridge";
import { reuse } from "../../foundation/reuse";
import { serverCopy } from "../../foundation/serverCopy";
import { answerOf, inSession, type Session, session } from "../../foundation/session";
import { setQuiet, setQuietHours } from "../../foundation/sounds/rules";
import { statusClearEndsAt } from "../../foundation/time/statusExpiry";
import { useMyAccount } from "../../people/basics/myAccount";
import { useQuietHours } from "../../people/basics/quietHours";
import { showRefusal } from "./refusals";

const myStatus = serverCopy(
  {
    getState: () => useMyAccount.getState().myStatus,
    setState: (next: MyStatus) =>
      useMyAccount.setState(({ myStatus }) => ({ myStatus: reuse(myStatus, next) })),
  },
  { ask: () => nimbro.status.get(), take: (_, told) => told },
);

export const refreshStatus = myStatus.load;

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

/** Shows at once. Answers whether the server took the change. */
export async function changeStatus(changes: StatusChanges): Promise<boolean> {
  const shown = shownOf(changes);
  const result = await myStatus.change("status", {
    show: (old) => ({ ...old, ...shown }),
    send: () => nimbro.status.set(changes),
    take: (shown, told) => told ?? shown,
    tell: showRefusal,
  });
  return result?.ok === true;
}

const setRestricted = (user: SignedInUser) =>
  useMyAccount.setState({ restricted: user.restricted === true });

export const isRestricted = () => useMyAccount.getState().restricted;

export async function refreshProfile(): Promise<void> {
  const result = await answerOf(nimbro.profile.getMine());
  if (!result?.ok) return;
  const { displayName, avatarVersion } = result.data;
  session()?.onUserChange({ displayName, avatarVersion });
}

export async function refreshRestricted(): Promise<void> {
  const user = await inSession(nimbro.auth.me());
  if (user) setRestricted(user);
}

/** The server may tell only my other devices of a game that this one has shared. */
function followSharedGame(): () => void {
  return useGameState.subscribe((now, before) => {
    const old = before?.current ?? null;
    if (!now || now.current === old) return;
    // Asked first: the answer may not know of the change yet.
    void refreshStatus();
    myStatus.hear((status) =>
      status.activity?.name === old ? { ...status, activity: null } : status,
    );
  });
}

export function startAccount({ user }: Session): () => void {
  setRestricted(user);
  const stop = useMyAccount.subscribe(({ myStatus }) => setQuiet(myStatus.status === "dnd"));
  const stopQuietHours = useQuietHours.subscribe(({ hours }) => setQuietHours(hours ?? null));
  const stopSharedGame = followSharedGame();
  const stopGames = startGameState();
  return () => {
    stop();
    stopQuietHours();
    stopGames();
    stopSharedGame();
    setQuiet(false);
    setQuietHours(null);
  };
}
