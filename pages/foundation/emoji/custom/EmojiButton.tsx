import { type MouseEvent, useState } from "react";
import type { EmojiRef } from "../../../../bridge/records/Message";
import { CustomEmojiImg } from "./CustomEmojiImg";
import { EmojiCard } from "./EmojiCard";

/** A custom emoji in a message. Pressing it tells where it comes from. */
export function EmojiButton({ emoji, jumbo }: { emoji: EmojiRef; jumbo?: boolean }) {
  const [anchor, setAnchor] = useState<HTMLElement>();

  function toggleCard(event: MouseEvent<HTMLElement>) {
    event.stopPropagation();
    setAnchor(anchor ? undefined : event.currentTarget);
  }

  return (
    <>
      <button
        type="button"
        className={jumbo ? "cemoji-btn cemoji-btn--jumbo" : "cemoji-btn"}
        aria-label={`:${emoji.name}:, custom emoji`}
        aria-haspopup="dialog"
        aria-expanded={anchor !== undefined}
        onClick={toggleCard}
      >
        <CustomEmojiImg emoji={emoji} className={jumbo ? "cemoji cemoji--jumbo" : "cemoji"} />
      </button>
      {anchor && (
        <EmojiCard emojiId={emoji.id} anchor={anchor} onClose={() => setAnchor(undefined)} />
      )}
    </>
  );
}
