import room from "../../constellations/basics/inviteRoom.module.css";
import type { Tell } from "../../foundation/answers/session";
import { useLoaded } from "../../foundation/useLoaded";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { enterJoined } from "../state/constellations";

const loadCard = () => import("../../constellations/home/invitations/InviteCard");

interface Props {
  code: string;
  tell: Tell;
}

/** Under a message with the link of an invite. Whose family manages their account sees the link alone. */
export function InviteLink({ code, tell }: Props) {
  const restricted = useMyAccount((account) => account.restricted);
  const { InviteCard } = useLoaded(loadCard, !restricted);
  if (restricted) return null;
  if (!InviteCard) return <div className={room.room} />;
  return <InviteCard code={code} onOpen={enterJoined} onProblem={tell} />;
}
