// My own profile in the form that its owner edits.
import type { Profile, ProfileChanges } from "../../../bridge/records/Profile";
import { nimbro } from "../../foundation/bridge";
import { followChanges } from "../../foundation/followChanges";
import { serverCopy } from "../../foundation/serverCopy";
import { isMe, session, sessionStore } from "../../foundation/session";
import { mayPass, tryLater } from "../../foundation/tryLater";

interface State {
  /** Null until the server has told it. */
  profile: Profile | null;
  /** Why the last load failed. */
  problem: string | null;
}

export const useMyProfile = sessionStore<State>(() => ({ profile: null, problem: null }));

const copy = serverCopy(
  {
    getState: () => useMyProfile.getState().profile,
    setState: (profile) => useMyProfile.setState({ profile }),
  },
  {
    ask: () => nimbro.profile.getMine(),
    take: (_, profile: Profile): Profile | null => profile,
    onAnswer(answer) {
      useMyProfile.setState({ problem: answer.ok ? null : answer.message });
      if (!answer.ok && mayPass(answer) && !useMyProfile.getState().profile) {
        tryLater("my profile", copy.load);
      }
    },
  },
);

/** Until its end. */
export const followMyProfile = () =>
  followChanges(copy.load, (event) => event.type === "profile:changed" && isMe(event.userId));

/** Also without changes, answers whether the profile is by now as the server has it. */
export async function updateMyProfile(
  changes: ProfileChanges,
  tell: (message: string) => void,
): Promise<boolean> {
  const { update, getMine } = nimbro.profile;
  const answer = await copy.change<Profile | null>("profile", {
    show: (old) => old,
    send: () => (Object.keys(changes).length > 0 ? update(changes) : getMine()),
    take: (old, told) => told ?? old,
    tell,
  });
  if (!answer?.ok) return false;
  // The server has taken them, and not said what came of them.
  if (!answer.data) return updateMyProfile({}, tell);
  const { displayName, avatarVersion } = answer.data;
  session()?.onUserChange({ displayName, avatarVersion });
  return true;
}
