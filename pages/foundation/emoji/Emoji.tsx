import "./emoji.css";
import { emojiUrl } from "./pictures";

/** One emoji as its picture; where none ships, the system's font draws it. */
export function Emoji({ emoji, className = "emoji" }: { emoji: string; className?: string }) {
  const url = emojiUrl(emoji);
  if (!url) return <span className={className}>{emoji}</span>;
  return (
    <img
      className={className}
      loading="lazy"
      decoding="async"
      draggable={false}
      src={url}
      alt={emoji}
    />
  );
}
