import { useEffect, useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { useLinger } from "../../../foundation/motion/useLinger";
import { useCards } from "../../basics/lists";
import { followCards, isDockUp, useMiniChats } from "../../basics/miniChats";
import type { CxPlace } from "../../basics/phase";
import { preloadLastPlace } from "../../basics/preload";
import { Bar } from "./Bar";
import { Edge } from "./Edge";
import { Followed } from "./Followed";
import { MiniChats } from "./MiniChats";
import { Panel } from "./Panel";

interface Props {
  me: User;
  /** Leads up there; without a place to the dashboard. */
  onEnter: (place: CxPlace | null) => void;
}

/** My constellations at the lower edge of the main window, with small chats over them. */
export function HomeDock({ me, onEnter }: Props) {
  const isUp = useMiniChats(isDockUp);
  const { shown, leaving } = useLinger(isUp);
  const cardIds = useCards((cards) => cards.map(({ id }) => id).join());
  const [dock, setDock] = useState<HTMLElement | null>(null);

  useEffect(followCards, []);
  useEffect(() => (cardIds ? preloadLastPlace() : undefined), [cardIds]);

  return (
    <div ref={setDock}>
      <Edge isBare={!shown} />
      {shown && <Bar me={me} leaving={leaving} onEnter={onEnter} />}
      {isUp && <Followed />}
      {isUp && <Panel me={me} dock={dock} onEnter={onEnter} />}
      {isUp && <MiniChats me={me} onEnter={onEnter} />}
    </div>
  );
}
