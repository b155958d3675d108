import { useMemo } from "react";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Message } from "../../../../bridge/records/Message";
import type { NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";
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
import { useConstellation, useHere } from "../../basics/here";
import { memberOf } from "../../basics/rights";
import { constellationSlots } from "../../basics/slots";
import { useEventCards } from "../events/useEventCards";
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

function botButtonsFor(constellationId: string, { id, senderId, buttons }: Message) {
  const { BotButtons } = constellationSlots;
  if (!BotButtons || !buttons?.length) return null;
  const sender = memberOf(detailOf(constellationId)?.members ?? [], senderId);
  return sender?.user.bot && <BotButtons {...{ constellationId, messageId: id, buttons }} />;
}

/** What a nebula adds to its chat, and to the chats of its trails and signals. */
export function useAdapter(nebula: Nebula): NebulaChatAdapter {
  const { me, constellationId } = useHere();
  const detail = useConstellation((detail) => detail);
  const cantPost = useCantPost(nebula);
  const events = useEventCards();
  const voiceCards = useFilledVoices(constellationId);

  const { id, name, color, iconVersion } = detail;
  const pieces = useMemo(
    () => ({
      constellationIcon: <ConstellationIcon {...{ id, name, color, iconVersion }} size={40} />,
      bodyFor: events.bodyFor,
      cardFor: (message: Message) => events.cardFor(message) || botButtonsFor(id, message),
    }),
    [id, name, color, iconVersion, events],
  );
  const rules = useMemo(
    () => ({
      mentions: mentionsOf(detail, me.id),
      roleOf: (userId: string) => roleLookOf(detail, userId),
      canDelete: (senderId: string) => mayDeleteFrom(detail, me.id, senderId),
    }),
    [detail, me.id],
  );

  return {
    constellationId,
    name: nebula.name,
    sharedWith: nebula.sharedWith,
    cantPost,
    voiceCards,
    VoiceCard,
    ...pieces,
    ...rules,
  };
}
