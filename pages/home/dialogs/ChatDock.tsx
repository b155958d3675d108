import { leave, useConstellationsPhase } from "../../constellations/basics/phase";
import { useLoaded } from "../../foundation/useLoaded";
import type { PieceProps } from "../features/feature";
import { callChat, chatIdWith, markedRead } from "../state/chats/actions";
import { openChat } from "../state/place";

const loadDock = () => import("../../chat/dock/DmDock");

/** My chats, for as long as I am up among the constellations. */
export function ChatDock({ me }: PieceProps) {
  const isUpThere = useConstellationsPhase(({ phase }) => phase === "space");
  const isAtDashboard = useConstellationsPhase(({ place }) => place === null);
  const { DmDock } = useLoaded(loadDock, isUpThere);
  if (!DmDock || !isUpThere) return null;
  return (
    <DmDock
      me={me}
      night={isAtDashboard}
      onHome={leave}
      onOpenFull={openChat}
      onCall={callChat}
      onRead={markedRead}
      onStartDm={chatIdWith}
    />
  );
}
