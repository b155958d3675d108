import type { Message } from "../../../../bridge/records/Message";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { VolumeIcon } from "../../../foundation/icons/calls";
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

/** The one chip or card under a message: the first that applies. */
export function Extra({ message, body, nebula }: Props) {
  const inTrail = !!useChat().store.getState().threadMode;
  const { thread } = message;
  if (thread && !inTrail && nebula?.onOpenThread) {
    return <ThreadChip thread={thread} onOpen={() => nebula.onOpenThread?.(thread)} />;
  }

  const card = nebula?.cardFor?.(message);
  if (card) return card;

  const voice = nebula && voiceCardFor(nebula, body);
  if (voice) return <VoiceNebulaCard {...voice} />;

  const code = cfxJoinCodeIn(body);
  return code && <CfxCard key={code} code={code} />;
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
