import { useMemo, useState } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { ChatView } from "../../../chat/conversation/ChatView";
import type { ThreadMode } from "../../../chat/conversation/ChatViewProps";
import { wasWriting } from "../../../foundation/layers/stack";
import { useConstellation, useHere } from "../../basics/here";
import { summaryOf } from "../../basics/nebulas/chatRules";
import { useJumpIn } from "../../basics/nebulas/jumps";
import { hearThread, noteRead, type OpenThread } from "../beside";
import { useAdapter } from "./useAdapter";

interface Props extends Pick<ThreadMode, "placeholder" | "onMarkAnswer"> {
  nebula: Nebula;
  opened: OpenThread;
}

/** One may be started late, while its person writes in the nebula. */
const isWriting = () => wasWriting() && !!document.activeElement?.matches("input, textarea");

/** What people write in a trail or a signal. */
export function ThreadChat({ nebula, opened, ...mode }: Props) {
  const { me, actions } = useHere();
  const { constellationId, thread, parent } = opened;
  const detail = useConstellation((detail) => detail);
  const adapter = useAdapter(nebula);
  const jumpRequest = useJumpIn(thread.id);
  const [stepsIn] = useState(isWriting);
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
      stepsIn={stepsIn}
      jumpRequest={jumpRequest}
      onRead={() => noteRead(opened)}
      onViewProfile={actions.onViewProfile}
      onReport={actions.onReport}
    />
  );
}
