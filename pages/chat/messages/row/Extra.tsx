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

interface Shown extends Props, Pick<NebulaChatAdapter, "VoiceCard"> {
  chat: Chat;
  /** The voice nebula that it names, if anybody is there. */
  voiceId: string | undefined;
}

/** What the words of a message may bring with them. */
const PIECES: readonly ((shown: Shown) => ReactNode)[] = [
  ({ voiceId, VoiceCard }) => voiceId && VoiceCard && <VoiceCard nebulaId={voiceId} />,

  ({ body, chat }) => messageSlots.inviteCard?.(body, chat.showNotice),

  ({ body }) => {
    const code = cfxJoinCodeIn(body);
    return code && <CfxCard key={code} code={code} />;
  },
];

/**
 * What stands under a message: its own card and its trail, or else the first piece that there is. A bot's
 * buttons stay, whoever begins a trail there.
 */
export function Extra(props: Props) {
  const { message, body } = props;
  const chat = useChat();
  const { opensTrails, cardFor, ...nebula } = useRowState(
    useShallow(({ opensTrails, cardFor, voiceCards, VoiceCard }) => ({
      opensTrails,
      cardFor,
      VoiceCard,
      voiceId: voiceCards && voiceCardFor({ voiceCards }, body)?.id,
    })),
  );
  const card = cardFor?.(message);
  const trail = opensTrails && message.thread;
  if (card || trail) {
    return (
      <>
        {card}
        {trail && (
          <ThreadChip
            thread={trail}
            onOpen={() => chat.store.getState().nebula?.onOpenThread?.(trail)}
          />
        )}
      </>
    );
  }
  for (const piece of PIECES) {
    const drawn = piece({ ...props, ...nebula, chat });
    if (drawn) return drawn;
  }
  return null;
}
