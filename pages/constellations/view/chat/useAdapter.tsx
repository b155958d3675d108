import { useMemo } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Message } from "../../../../bridge/records/Message";
import type { ChatViewProps, NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";
import { inSession } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { MegaphoneIcon } from "../../../foundation/icons/calls";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import {
  cantPostIn,
  mayDeleteFrom,
  mentionsOf,
  roleLookOf,
  stageClosesChat,
} from "../../basics/chatRules";
import { detailOf, useStageIn } from "../../basics/details";
import { memberOf } from "../../basics/rights";
import { constellationSlots } from "../../basics/slots";
import { useConstellation, useHere } from "../here";
import { NotifyButton } from "../notify/NotifyButton";
import { useNewSince } from "./useNewSince";
import { useFilledVoices, VoiceCard } from "./VoiceCard";

/** Why I may not write there just now. A time-out may end while I look. */
function useCantPost(nebula: Nebula): string | null {
  const { me, constellationId } = useHere();
  const mine = useConstellation((detail) => detail.me);
  const stage = useStageIn(constellationId, nebula.id);
  return useMinuteClock(
    () =>
      cantPostIn({ me: mine }, nebula) ??
      (stage && stageClosesChat({ me: mine }, stage, me.id)) ??
      null,
  );
}

/** The line before what is new, until I take it away. */
function useLine(nebula: Nebula, onRead: ChatViewProps["onRead"]): NebulaChatAdapter["newSince"] {
  const { info, clear } = useNewSince(nebula);
  const { conversationId } = nebula;
  async function markRead() {
    clear();
    const answer = await inSession(nimbro.conversations.markRead(conversationId));
    if (answer?.ok) onRead(conversationId);
  }
  return info ? { ...info, onClear: clear, onMarkRead: () => void markRead() } : undefined;
}

function botButtonsFor(constellationId: string, { id, senderId, buttons }: Message) {
  const { BotButtons } = constellationSlots;
  if (!BotButtons || !buttons?.length) return null;
  const sender = memberOf(detailOf(constellationId)?.members ?? [], senderId);
  return sender?.user.bot && <BotButtons {...{ constellationId, messageId: id, buttons }} />;
}

/** What a nebula adds to its chat. */
export function useAdapter(nebula: Nebula, onRead: ChatViewProps["onRead"]): NebulaChatAdapter {
  const { me, constellationId } = useHere();
  const detail = useConstellation((detail) => detail);
  const cantPost = useCantPost(nebula);
  const newSince = useLine(nebula, onRead);
  const voiceCards = useFilledVoices(constellationId);

  const { id, name, color, iconVersion } = detail;
  const pieces = useMemo(
    () => ({
      constellationIcon: <ConstellationIcon {...{ id, name, color, iconVersion }} size={40} />,
      headerExtra: <NotifyButton nebulaId={nebula.id} />,
      cardFor: (message: Message) => botButtonsFor(id, message),
    }),
    [id, name, color, iconVersion, nebula.id],
  );
  const rules = useMemo(
    () => ({
      mentions: mentionsOf(detail, me.id),
      roleOf: (userId: string) => roleLookOf(detail, userId),
      canDelete: (senderId: string) => mayDeleteFrom(detail, me.id, senderId),
    }),
    [detail, me.id],
  );

  const isAnnounced = nebula.kind === "announcement" || nebula.kind === "stage";
  return {
    constellationId,
    name: nebula.name,
    topic: nebula.topic,
    sharedWith: nebula.sharedWith,
    icon: isAnnounced ? <MegaphoneIcon /> : undefined,
    cantPost,
    newSince,
    voiceCards,
    VoiceCard,
    ...pieces,
    ...rules,
  };
}
