import { useEffect, useMemo } from "react";
import { ChatView } from "../../../chat/conversation/ChatView";
import { summaryOf } from "../../basics/chatRules";
import { loadConstellation } from "../../basics/details";
import { useConstellation, useHere, useNebula } from "../here";

/** What people write in a nebula. */
export function NebulaChat({ nebulaId }: { nebulaId: string }) {
  const { me, actions, constellationId } = useHere();
  const detail = useConstellation((detail) => detail);
  const nebula = useNebula(nebulaId);
  const conversationId = nebula?.conversationId;
  const { onViewing } = actions;

  useEffect(() => {
    if (conversationId) onViewing(conversationId);
    return () => onViewing(null);
  }, [conversationId, onViewing]);

  const conversation = useMemo(
    () => nebula && summaryOf(detail, nebula, me.id),
    [detail, nebula, me.id],
  );
  if (!nebula || !conversation) return null;
  return (
    <ChatView
      me={me}
      conversation={conversation}
      nebula={{
        constellationId,
        name: nebula.name,
        topic: nebula.topic,
        voiceCards: [],
        roleOf: () => null,
        canDelete: () => false,
        onToggleMembers: () => {},
      }}
      onRead={() => void loadConstellation(constellationId)}
      onViewProfile={actions.onViewProfile}
      onReport={actions.onReport}
    />
  );
}
