import { useEffect, useMemo, useState } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { FoundMessage } from "../../../../bridge/records/Message";
import { ChatView } from "../../../chat/conversation/ChatView";
import { SearchPanel, type SearchRequest } from "../../../chat/search/SearchPanel";
import { useConstellation, useHere, useNebula } from "../../basics/here";
import { summaryOf } from "../../basics/nebulas/chatRules";
import { useJumpIn } from "../../basics/nebulas/jumps";
import { stepsInFor } from "../../basics/nebulas/stepsIn";
import { canOpenSettings } from "../../basics/rights";
import { openSettings } from "../../basics/settings";
import { showMessage } from "../beside";
import { useTrails } from "../trails/useTrails";
import styles from "./NebulaChat.module.css";
import { useAdapter } from "./useAdapter";
import { useCounts } from "./useCounts";
import { useHeader } from "./useHeader";
import { useLine } from "./useNewSince";

/** What people write in a nebula. Made anew for each. */
export function NebulaChat({ nebulaId }: { nebulaId: string }) {
  const nebula = useNebula(nebulaId);
  return nebula && <OpenChat nebula={nebula} />;
}

function OpenChat({ nebula }: { nebula: Nebula }) {
  const { me, constellationId, actions } = useHere();
  const { id: nebulaId, conversationId, name } = nebula;
  const detail = useConstellation((detail) => detail);
  const { onRead, loadCounts } = useCounts(nebula);
  const adapter = {
    ...useAdapter(nebula),
    ...useHeader(nebula),
    newSince: useLine(nebula, onRead),
  };
  const trails = useTrails(nebula, adapter.cantPost ?? null);
  const jumpRequest = useJumpIn(nebulaId);
  const [search, setSearch] = useState<SearchRequest | null>(null);
  const [stepsIn] = useState(() => stepsInFor(nebulaId));

  const { onViewing } = actions;
  useEffect(() => {
    onViewing(conversationId);
    return () => onViewing(null);
  }, [conversationId, onViewing]);

  const canMessage = !adapter.cantPost;
  const conversation = useMemo(
    () => summaryOf(detail, nebula, me.id, canMessage),
    [detail, nebula, me.id, canMessage],
  );

  const show = (message: FoundMessage) => showMessage(constellationId, nebulaId, message);
  function openFound(message: FoundMessage): void {
    setSearch(null);
    show(message);
  }

  return (
    <div className={styles.room} data-searching={search !== null}>
      <ChatView
        me={me}
        conversation={conversation}
        nebula={{ ...adapter, ...trails, onShowInThread: show }}
        stepsIn={stepsIn}
        jumpRequest={jumpRequest}
        onRead={onRead}
        onLeave={loadCounts}
        onGroupSettings={
          canOpenSettings(detail) ? () => openSettings(constellationId, "overview") : undefined
        }
        onSearch={() => setSearch({ chatId: conversationId, title: name })}
        onViewProfile={actions.onViewProfile}
        onReport={actions.onReport}
      />
      {search && (
        <SearchPanel request={search} onOpen={openFound} onClose={() => setSearch(null)} />
      )}
    </div>
  );
}
