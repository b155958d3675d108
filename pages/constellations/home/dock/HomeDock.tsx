import { useEffect, useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { Edge } from "../../../foundation/dock/Edge";
import { useWritesInPage } from "../../../foundation/dock/useWritesInPage";
import { useLinger } from "../../../foundation/motion/useLinger";
import { useCards } from "../../basics/lists/lists";
import { followCards, isDockUp, useMiniChats } from "../../basics/lists/miniChats";
import type { CxWay } from "../../basics/ways/phase";
import { preloadLastPlace } from "../../basics/ways/preload";
import { EdgeHint } from "./EdgeHint";
import { Followed } from "./Followed";
import { HomeBar } from "./HomeBar";
import { MiniChat, NebulaPills } from "./MiniChats";
import { Panel } from "./Panel";
import { raising } from "./raising";

interface Props {
  me: User;
  /** Leads up there; without a place to the dashboard. */
  onEnter: (place: CxWay | null) => void;
}

/** My constellations at the lower edge of the main window, with small chats over them. */
export function HomeDock({ me, onEnter }: Props) {
  const isUp = useMiniChats(isDockUp);
  const { shown, leaving } = useLinger(isUp);
  // A small chat keeps the dock up, but not over the words that its person writes in the page.
  const isCalled = useMiniChats(({ isRaised, panel }) => isRaised || panel !== null);
  const isAside = useWritesInPage() && !isCalled;
  const cardIds = useCards((cards) => cards.map(({ id }) => id).join());
  const [dock, setDock] = useState<HTMLElement | null>(null);

  useEffect(followCards, []);
  useEffect(() => (cardIds ? preloadLastPlace() : undefined), [cardIds]);

  return (
    <div ref={setDock}>
      {shown && <HomeBar me={me} isDown={leaving || isAside} onEnter={onEnter} />}
      {/* Over the bar, which would take the pointer from it on its way up. */}
      <Edge
        raising={raising}
        title="Your constellations and pinned nebulas"
        height={6}
        hint={(!shown || isAside) && <EdgeHint />}
      />
      {isUp && <Followed />}
      {/* News makes way for the last of these. */}
      {isUp && <NebulaPills />}
      {isUp && <Panel me={me} dock={dock} onEnter={onEnter} />}
      {isUp && <MiniChat me={me} onEnter={onEnter} />}
    </div>
  );
}
