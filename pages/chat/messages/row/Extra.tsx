import type { ReactNode } from "react";
import type { Message } from "../../../../bridge/records/Message";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { VolumeIcon } from "../../../foundation/icons/calls";
import { messageSlots } from "../../basics/messageSlots";
import type { NebulaChatAdapter, VoiceCard } from "../../conversation/ChatViewProps";
import { useChat } from "../../conversation/chat";
import { CfxCard } from "../../gameServer/CfxCard";
import { cfxJoinCodeIn } from "../../gameServer/joinLinks";
import { voiceCardFor } from "../rules";
import styles from "./Extra.module.css";
import { ThreadChip } from "./ThreadChip";

interface Props {
  message: Message;
  body: string;
  nebula: NebulaChatAdapter | undefined;
}

/** What may stand under a message. */
const PIECES: readonly ((shown: Props & { inTrail: boolean }) => ReactNode)[] = [
  ({ message: { thread }, nebula, inTrail }) =>
    thread &&
    !inTrail &&
    nebula?.onOpenThread && (
      <ThreadChip thread={thread} onOpen={() => nebula.onOpenThread?.(thread)} />
    ),

  ({ message, nebula }) => nebula?.cardFor?.(message),

  ({ body, nebula }) => {
    const voice = nebula && voiceCardFor(nebula, body);
    return voice && <VoiceNebulaCard {...voice} />;
  },

  ({ body }) => messageSlots.inviteCard?.(body),

  ({ body }) => {
    const code = cfxJoinCodeIn(body);
    return code && <CfxCard key={code} code={code} />;
  },
];

/** The one chip or card under a message: the first that there is. */
export function Extra(props: Props) {
  const inTrail = !!useChat().store.getState().threadMode;
  for (const piece of PIECES) {
    const drawn = piece({ ...props, inTrail });
    if (drawn) return drawn;
  }
  return null;
}

function VoiceNebulaCard({ name, line, onJoin }: VoiceCard) {
  return (
    <div className={styles.voice}>
      <VolumeIcon size={18} />
      <p>
        <strong>
          <EmojiText text={name} />
        </strong>
        {line}
      </p>
      {onJoin && (
        <Button small onClick={onJoin}>
          Join
        </Button>
      )}
    </div>
  );
}
