import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { VolumeIcon } from "../../../foundation/icons/calls";
import styles from "./Extra.module.css";

interface Props {
  name: string;
  /** Who is there. */
  line: string;
  onJoin: (() => void) | undefined;
}

/** The way from a message into the voice that it speaks of. */
export function VoiceNebulaCard({ name, line, onJoin }: Props) {
  return (
    <div className={styles.voice}>
      <VolumeIcon size={18} />
      <p>
        <strong>
          <EmojiText text={name} />
        </strong>
        <EmojiText text={line} />
      </p>
      {onJoin && (
        <Button small onClick={onJoin}>
          Join
        </Button>
      )}
    </div>
  );
}
