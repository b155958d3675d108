import type { ReactNode } from "react";
import { useShallow } from "zustand/react/shallow";
import type { Message } from "../../../../bridge/records/Message";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { VolumeIcon } from "../../../foundation/icons/calls";
import { messageSlots } from "../../basics/messageSlots";
import type { NebulaChatAdapter, VoiceCard } from "../../conversation/ChatViewProps";
import { type Chat, useChat, useRowState } from "../../conversation/chat";
import { CfxCard } from "../../gameServer/CfxCard";
import { cfxJoinCodeIn } from "../../gameServer/joinLinks";
import { voiceCardFor } from "../rules";
import styles from "./Extra.module.css";
import { ThreadChip } from "./ThreadChip";

interface Props {
  message: Message;
  body: string;
}

interface Shown extends Props, Pick<NebulaChatAdapter, "cardFor"> {
  chat: Chat;
  opensTrails: boolean;
  voiceName: string | undefined;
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

  ({ voiceName }) => voiceName && <VoiceNebulaCard name={voiceName} />,

  ({ body }) => messageSlots.inviteCard?.(body),

  ({ body }) => {
    const code = cfxJoinCodeIn(body);
    return code && <CfxCard key={code} code={code} />;
  },
];

/** The one chip or card under a message: the first that there is. */
export function Extra(props: Props) {
  const chat = useChat();
  const nebula = useRowState(
    useShallow(({ opensTrails, cardFor, voiceCards }) => ({
      opensTrails,
      cardFor,
      voiceName: voiceCards && voiceCardFor({ voiceCards }, props.body)?.name,
    })),
  );
  for (const piece of PIECES) {
    const drawn = piece({ ...props, ...nebula, chat });
    if (drawn) return drawn;
  }
  return null;
}

/** People come and go in it, which draws no more than the card again. */
function VoiceNebulaCard({ name }: { name: string }) {
  const { store } = useChat();
  const cardIn = (voiceCards: VoiceCard[] = []) => voiceCards.find((card) => card.name === name);
  const line = useRowState(({ voiceCards }) => cardIn(voiceCards)?.line);
  const canJoin = useRowState(({ voiceCards }) => !!cardIn(voiceCards)?.onJoin);
  return (
    <div className={styles.voice}>
      <VolumeIcon size={18} />
      <p>
        <strong>
          <EmojiText text={name} />
        </strong>
        {line}
      </p>
      {canJoin && (
        <Button small onClick={() => cardIn(store.getState().nebula?.voiceCards)?.onJoin?.()}>
          Join
        </Button>
      )}
    </div>
  );
}
