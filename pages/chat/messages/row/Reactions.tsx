import { useState } from "react";
import type { Message, Reaction } from "../../../../bridge/records/Message";
import { CustomEmojiImg } from "../../../foundation/emoji/custom/CustomEmojiImg";
import { Emoji } from "../../../foundation/emoji/Emoji";
import { preparesPicker } from "../../../foundation/emoji/EmojiPicker";
import { entering } from "../../../foundation/motion/entrances";
import { keepFocus } from "../../basics/keepFocus";
import { useChat, useChatState } from "../../conversation/chat";
import { toggleReaction } from "../actions";
import { ReactIcon } from "../icons";
import { useCanAct, useMeId } from "../picks";
import { whoReacted } from "../rules";
import { ReactionPicker } from "../toolbar/ReactionPicker";
import styles from "./Reactions.module.css";

export function Reactions({ message }: { message: Message }) {
  const canAct = useCanAct();
  return (
    <div className={styles.reactions} {...entering("grow")}>
      {message.reactions.map((reaction) => (
        <Chip key={reaction.emoji} message={message} reaction={reaction} disabled={!canAct} />
      ))}
      {canAct && !message.deleted && <AddButton message={message} />}
    </div>
  );
}

interface ChipProps {
  message: Message;
  reaction: Reaction;
  disabled: boolean;
}

function Chip({ message, reaction: { emoji, userIds }, disabled }: ChipProps) {
  const chat = useChat();
  const meId = useMeId();
  const who = useChatState(() => whoReacted(userIds, meId, chat.nameOf));
  const custom = message.emojis?.find(({ name }) => `:${name}:` === emoji);
  return (
    <button
      type="button"
      className={styles.chip}
      title={who}
      aria-label={`${emoji} ${userIds.length}: ${who}`}
      aria-pressed={userIds.includes(meId)}
      disabled={disabled}
      onMouseDown={keepFocus}
      // The second half of a double click would take it back.
      onClick={({ detail }) => detail < 2 && void toggleReaction(chat, message, emoji)}
      {...entering("grow")}
    >
      {custom ? <CustomEmojiImg emoji={custom} /> : <Emoji emoji={emoji} />}
      <span key={userIds.length} {...entering("nod")}>
        {userIds.length}
      </span>
    </button>
  );
}

function AddButton({ message }: { message: Message }) {
  const meId = useMeId();
  const [anchor, setAnchor] = useState<Element | null>(null);
  return (
    <>
      <button
        {...preparesPicker(meId)}
        type="button"
        className={styles.add}
        aria-label="Add reaction"
        title="Add reaction"
        aria-expanded={!!anchor}
        onMouseDown={keepFocus}
        onClick={({ currentTarget }) => setAnchor(anchor ? null : currentTarget)}
      >
        <ReactIcon size={16} />
      </button>
      {anchor && (
        <ReactionPicker message={message} anchor={anchor} onClose={() => setAnchor(null)} />
      )}
    </>
  );
}
