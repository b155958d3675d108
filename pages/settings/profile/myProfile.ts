// My own profile in the form that its owner edits.
import type { Profile, ProfileChanges } from "../../../bridge/records/Profile";
import { followChanges } from "../../foundation/answers/followChanges";
import { isMe, type Session, session, type Tell } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { accountCopy } from "../../people/basics/account/accountCopy";

const copy = accountCopy("my profile", () => nimbro.profile.getMine());

export const useMyProfile = copy.useKept;

/** Until its end. */
export const followMyProfile = () =>
  followChanges(copy.load, (event) => event.type === "profile:changed" && isMe(event.userId));

/**
 * For a change of my own name or photo. What comes back takes its answer to the whole page, unless that
 * has heard of a newer one meanwhile.
 */
export function changeOfMe() {
  const mine = session();
  const { displayName, avatarVersion } = mine?.user ?? {};
  return (changes: Parameters<Session["onUserChange"]>[0]): void => {
    const now = mine?.user;
    if (now?.displayName !== displayName || now?.avatarVersion !== avatarVersion) return;
    mine?.onUserChange(changes);
  };
}

/** Also without changes, answers whether the profile is by now as the server has it. */
export async function updateMyProfile(changes: ProfileChanges, tell: Tell): Promise<boolean> {
  const { update, getMine } = nimbro.profile;
  const report = changeOfMe();
  const answer = await copy.change<Profile | null>("profile", {
    send: () => (Object.keys(changes).length > 0 ? update(changes) : getMine()),
    take: (old, told) => told ?? old,
    tell,
  });
  if (!answer?.ok) return false;
  // The server has taken them, and not said what came of them.
  if (!answer.data) return updateMyProfile({}, tell);
  const { displayName, avatarVersion } = answer.data;
  report({ displayName, avatarVersion });
  return true;
}
