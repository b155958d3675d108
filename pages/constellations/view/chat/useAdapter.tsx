import { useMemo } from "react";
import { useShallow } from "zustand/react/shallow";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Message } from "../../../../bridge/records/Message";
import type { NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { useStageIn } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { cantPostIn, mayDeleteFrom, mentionsOf, roleLookOf } from "../../basics/nebulas/chatRules";
import { constellationSlots } from "../../basics/slots";
import { useEventCards } from "../events/useEventCards";
import { useCommands } from "./useCommands";
import { useFilledVoices, VoiceCard } from "./VoiceCard";

/** Why I may not write there just now. A time-out may end while I look. */
function useCantPost(nebula: Nebula): string | null {
  const { constellationId } = useHere();
  const me = useConstellation((detail) => detail.me);
  const stage = useStageIn(constellationId, nebula.id);
  return useMinuteClock(() => cantPostIn({ me }, nebula, stage));
}

/** The ids of the members that are no people. */
const useBots = () =>
  useConstellation(
    useShallow(({ members }) => members.flatMap(({ user }) => (user.bot ? user.id : []))),
  );

function botButtonsFor(constellationId: string, { id, buttons }: Message) {
  const { BotButtons } = constellationSlots;
  if (!BotButtons || !buttons?.length) return null;
  return <BotButtons {...{ constellationId, messageId: id, buttons }} />;
}

/** What a nebula adds to its chat, and to the chats of its trails and signals. */
export function useAdapter(nebula: Nebula): NebulaChatAdapter {
  const { me, constellationId } = useHere();
  const detail = useConstellation((detail) => detail);
  const cantPost = useCantPost(nebula);
  const events = useEventCards();
  const voiceCards = useFilledVoices(constellationId);
  const bots = useBots();
  const commands = useCommands(nebula.id, bots.length > 0);

  const { id, name, color, iconVersion } = detail;
  const pieces = useMemo(
    () => ({
      constellationIcon: <ConstellationIcon {...{ id, name, color, iconVersion }} size={40} />,
      bodyFor: events.bodyFor,
      cardFor: (message: Message) =>
        events.cardFor(message) || (bots.includes(message.senderId) && botButtonsFor(id, message)),
    }),
    [id, name, color, iconVersion, events, bots],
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
    ...commands,
    ...pieces,
    ...rules,
  };
}
