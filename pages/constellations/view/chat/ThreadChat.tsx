import { useMemo } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { ChatView } from "../../../chat/conversation/ChatView";
import type { ThreadMode } from "../../../chat/conversation/ChatViewProps";
import { summaryOf } from "../../basics/chatRules";
import { useJumpIn } from "../../basics/jumps";
import { hearThread, type OpenThread } from "../beside";
import { useConstellation, useHere } from "../here";
import { useAdapter } from "./useAdapter";

interface Props extends Pick<ThreadMode, "placeholder" | "onMarkAnswer"> {
  nebula: Nebula;
  opened: OpenThread;
}

/** What people write in a trail or a signal. */
export function ThreadChat({ nebula, opened, ...mode }: Props) {
  const { me, actions } = useHere();
  const { constellationId, thread, parent } = opened;
  const detail = useConstellation((detail) => detail);
  const adapter = useAdapter(nebula);
  const jumpRequest = useJumpIn(thread.id);
  const canMessage = !adapter.cantPost;
  const conversation = useMemo(
    () => summaryOf(detail, nebula, me.id, canMessage),
    [detail, nebula, me.id, canMessage],
  );
  return (
    <ChatView
      me={me}
      conversation={conversation}
      nebula={adapter}
      threadMode={{
        ...mode,
        threadId: thread.id,
        constellationId,
        parent,
        alsoInName: nebula.kind === "forum" ? null : nebula.name,
        answerMessageId: thread.answerMessageId,
        onSummary: hearThread,
      }}
      jumpRequest={jumpRequest}
      onRead={() => {}}
      onViewProfile={actions.onViewProfile}
      onReport={actions.onReport}
    />
  );
}
