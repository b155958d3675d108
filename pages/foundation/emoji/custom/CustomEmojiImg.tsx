import { customEmojiUrl } from "../../mediaAddresses";
import "./customEmoji.css";
import type { EmojiRef } from "../../../../bridge/records/Message";

interface Props {
  emoji: EmojiRef;
  /** In pixels; without it, the class gives the size. */
  size?: number;
  className?: string;
}

export function CustomEmojiImg({ emoji, size, className = "cemoji" }: Props) {
  const form = `:${emoji.name}:`;
  return (
    <img
      className={className}
      style={{ width: size, height: size }}
      loading="lazy"
      draggable={false}
      src={customEmojiUrl(emoji.id)}
      alt={form}
      title={form}
    />
  );
}
