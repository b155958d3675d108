import type { ReactNode } from "react";
import { useShallow } from "zustand/react/shallow";
import type { Message } from "../../../../bridge/records/Message";
import { messageSlots } from "../../basics/messageSlots";
import type { NebulaChatAdapter } from "../../conversation/ChatViewProps";
import { type Chat, useChat, useRowState } from "../../conversation/chat";
import { CfxCard } from "../../gameServer/CfxCard";
import { cfxJoinCodeIn } from "../../gameServer/joinLinks";
import { voiceCardFor } from "../rules";
import { ThreadChip } from "./ThreadChip";

interface Props {
  message: Message;
  body: string;
}

interface Shown extends Props, Pick<NebulaChatAdapter, "cardFor" | "VoiceCard"> {
  chat: Chat;
  opensTrails: boolean;
  /** The voice nebula that it names, if anybody is there. */
  voiceId: string | undefined;
}

/** What may stand under a message. */
const PIECES: readonly ((shown: Shown) => ReactNode)[] = [
  ({ message: { thread }, opensTrails, chat }) =>
    thread &&
    opensTrails && (
      <ThreadChip
        thread={thread}
        onOpen={() => chat.store.getState().nebula?.onOpenThread?.(thread)}
      />
    ),

  ({ message, cardFor }) => cardFor?.(message),

  ({ voiceId, VoiceCard }) => voiceId && VoiceCard && <VoiceCard nebulaId={voiceId} />,

  ({ body, chat }) => messageSlots.inviteCard?.(body, chat.showNotice),

  ({ body }) => {
    const code = cfxJoinCodeIn(body);
    return code && <CfxCard key={code} code={code} />;
  },
];

/** The one chip or card under a message: the first that there is. */
export function Extra(props: Props) {
  const chat = useChat();
  const nebula = useRowState(
    useShallow(({ opensTrails, cardFor, voiceCards, VoiceCard }) => ({
      opensTrails,
      cardFor,
      VoiceCard,
      voiceId: voiceCards && voiceCardFor({ voiceCards }, props.body)?.id,
    })),
  );
  for (const piece of PIECES) {
    const drawn = piece({ ...props, ...nebula, chat });
    if (drawn) return drawn;
  }
  return null;
}
