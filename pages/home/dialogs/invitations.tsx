import { useLoaded } from "../../foundation/useLoaded";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { closeInvite, useNewInvites } from "../state/constellationInvites";
import { enterJoined, useWaysIn } from "../state/constellations";

const loadDialog = () => import("../../constellations/home/invitations/InviteJoinDialog");
const loadPopup = () => import("../../constellations/home/invitations/InvitePopup");

const closeDialog = () => useWaysIn.setState({ joinCode: null });

/** For the link of an invite, from outside. */
export function JoinConstellation() {
  const code = useWaysIn(({ joinCode }) => joinCode);
  const restricted = useMyAccount((account) => account.restricted);
  const isWanted = code !== null && !restricted;
  const { InviteJoinDialog } = useLoaded(loadDialog, isWanted);
  if (!isWanted || !InviteJoinDialog) return null;
  return <InviteJoinDialog code={code} onOpen={enterJoined} onClose={closeDialog} />;
}

/** Somebody invites me. */
export function Invited() {
  const invite = useNewInvites(([oldest]) => oldest);
  const { InvitePopup } = useLoaded(loadPopup, invite !== undefined);
  if (!invite || !InvitePopup) return null;
  return (
    <InvitePopup
      key={invite.id}
      invite={invite}
      onOpen={enterJoined}
      onClose={() => closeInvite(invite.id)}
    />
  );
}
