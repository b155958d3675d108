import { useLoaded } from "../../foundation/useLoaded";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { enterJoined, useWaysIn } from "../state/constellations";

const loadDialog = () => import("../../constellations/home/invitations/InviteJoinDialog");
const loadPopup = () => import("../../constellations/home/invitations/InvitePopup");

/** For the link of an invite, from outside. */
export function JoinConstellation() {
  const code = useWaysIn(({ joinCode }) => joinCode);
  const restricted = useMyAccount((account) => account.restricted);
  const isWanted = code !== null && !restricted;
  const { InviteJoinDialog } = useLoaded(loadDialog, isWanted);
  if (!isWanted || !InviteJoinDialog) return null;
  const onClose = () => useWaysIn.setState({ joinCode: null });
  return <InviteJoinDialog code={code} onOpen={enterJoined} onClose={onClose} />;
}

/** Somebody invites me. */
export function Invited() {
  const restricted = useMyAccount((account) => account.restricted);
  const { InvitePopup } = useLoaded(loadPopup, !restricted);
  return !restricted && InvitePopup && <InvitePopup onJoined={enterJoined} />;
}
