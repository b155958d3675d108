import { leave, useConstellationsPhase } from "../../constellations/basics/ways/phase";
import { giveUpWords } from "../../foundation/layers/ways";
import { useLoaded } from "../../foundation/useLoaded";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { closeCampfire } from "../../tabletop/basics/opening";
import type { PieceProps } from "../features/feature";
import { callChat, chatIdWith, markedRead } from "../state/chats/actions";
import { openChat, usePlace } from "../state/place";

const loadDock = () => import("../../chat/dock/DmDock");

interface Props extends PieceProps {
  night: boolean;
  beside?: boolean;
  onHome: () => void;
}

/** Its other ways out close what it lies over by themselves. */
function MyChats(props: Props) {
  const { DmDock } = useLoaded(loadDock, true);
  if (!DmDock) return null;
  return (
    <DmDock
      onOpenFull={openChat}
      onCall={callChat}
      onRead={markedRead}
      onStartDm={chatIdWith}
      {...props}
    />
  );
}

/** My chats, for as long as I am up among the constellations. */
export function ChatDock({ me }: PieceProps) {
  const isUpThere = useConstellationsPhase(({ phase }) => phase === "space");
  const isAtDashboard = useConstellationsPhase(({ place }) => place === null);
  const atTable = usePlace((place) => place.atTable);
  return isUpThere && !atTable && <MyChats me={me} night={isAtDashboard} onHome={leave} />;
}

const leaveTable = () => giveUpWords(document, closeCampfire);

/** The same beside a game. Whose family manages the account has none there. */
export function ChatDockAtTable({ me }: PieceProps) {
  const restricted = useMyAccount((account) => account.restricted);
  return !restricted && <MyChats me={me} night beside onHome={leaveTable} />;
}
