// My own status, and what else the server keeps about my account.
import type { StatusChanges } from "../../../bridge/records/MyStatus";
import { startGameState, useGameState } from "../../desktop/basics/gameState";
import { answerOf, inSession, session } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { setQuiet, setQuietHours } from "../../foundation/sounds/rules";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { changeMyStatus, hearStatus, refreshStatus } from "../../people/basics/account/myStatus";
import { useQuietHours } from "../../people/basics/account/quietHours";
import { showRefusal } from "./refusals";

/** Answers whether the server took the change. */
export const changeStatus = (changes: StatusChanges) => changeMyStatus(changes, showRefusal);

export const isRestricted = () => useMyAccount.getState().restricted;

export async function refreshProfile(): Promise<void> {
  const result = await answerOf(nimbro.profile.getMine());
  if (!result?.ok) return;
  const { displayName, avatarVersion } = result.data;
  session()?.onUserChange({ displayName, avatarVersion });
}

export async function refreshRestricted(): Promise<void> {
  const user = await inSession(nimbro.auth.me());
  if (user) useMyAccount.setState({ restricted: user.restricted === true });
}

/** The server may tell only my other devices of a game that this one has shared. */
function followSharedGame(): () => void {
  return useGameState.subscribe((now, before) => {
    const old = before?.current ?? null;
    if (!now || now.current === old) return;
    // Asked first: the answer may not know of the change yet.
    void refreshStatus();
    hearStatus((status) =>
      status.activity?.name === old ? { ...status, activity: null } : status,
    );
  });
}

export function startAccount(): () => void {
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
