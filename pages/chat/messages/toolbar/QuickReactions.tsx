import { useEffect, useEffectEvent, useState } from "react";
import { isOneOf } from "../../../../bridge/checks";
import { FIREFLY_EMOJI, type FireflyEmoji } from "../../../../bridge/records/Message";
import { Emoji } from "../../../foundation/emoji/Emoji";
import { preparesPicker } from "../../../foundation/emoji/EmojiPicker";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { addRecent } from "../../../foundation/emoji/preferences";
import { PlusIcon } from "../../../foundation/icons/editing";
import { Popover } from "../../../foundation/layers/Popover";
import { useChat } from "../../conversation/chat";
import { sendFireflies, toggleReaction } from "../actions";
import { useCanAct, useMeId } from "../picks";
import styles from "./QuickReactions.module.css";
import type { RowPopup } from "./ReactionPicker";

const QUICK_REACTIONS = ["❤️", "😂", "👍", "😮", "😢", "🔥"];
/** As long as the charging in the stylesheet. */
const HOLD_FOR_FIREFLIES_MS = 450;

const isFireflyEmoji = (emoji: string) => isOneOf(emoji, FIREFLY_EMOJI);

/** A long press closes the bar, so no click follows it and nothing of it is left for the next time. */
export function QuickReactions({
  message,
  anchor,
  onClose,
  onMore,
}: RowPopup & { onMore: () => void }) {
  const chat = useChat();
  const meId = useMeId();
  const [charging, setCharging] = useState<FireflyEmoji | null>(null);
  const letGo = () => setCharging(null);

  const release = useEffectEvent((emoji: FireflyEmoji) => {
    onClose();
    void sendFireflies(chat, message, emoji);
  });
  useEffect(() => {
    if (!charging) return;
    const timer = setTimeout(() => release(charging), HOLD_FOR_FIREFLIES_MS);
    return () => clearTimeout(timer);
  }, [charging]);

  function react(emoji: string): void {
    onClose();
    addRecent(meId, emoji);
    void toggleReaction(chat, message, emoji);
  }

  if (!useCanAct()) return null;
  return (
    <Popover
      at={anchor}
      side="above"
      align="end"
      label="Pick a reaction"
      className={styles.bar}
      onClose={onClose}
    >
      {QUICK_REACTIONS.map((emoji) => {
        const flies = isFireflyEmoji(emoji) ? emoji : null;
        return (
          <button
            key={emoji}
            type="button"
            aria-label={`React with ${emoji}${flies ? " (hold to send fireflies)" : ""}`}
            data-charging={charging === emoji || undefined}
            onPointerDown={({ button }) => button === 0 && setCharging(flies)}
            onPointerUp={letGo}
            onPointerLeave={letGo}
            onPointerCancel={letGo}
            onClick={() => react(emoji)}
          >
            <Emoji emoji={emoji} />
          </button>
        );
      })}
      <button
        type="button"
        aria-label="More emoji"
        title="More emoji"
        {...preparesPicker(meId)}
        onClick={onMore}
      >
        <PlusIcon size={18} />
      </button>
      <p>
        <EmojiText text="Hold ❤️ or 🔥 to send fireflies" />
      </p>
    </Popover>
  );
}
