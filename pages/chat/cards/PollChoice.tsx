import type { ComponentProps } from "react";
import type { Poll } from "../../../bridge/records/MessageCards";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CheckIcon } from "../../foundation/icons/forms";
import { entering } from "../../foundation/motion/entrances";
import { useChat, useRowState } from "../conversation/chat";
import { useMeId } from "../messages/picks";
import styles from "./PollCard.module.css";

interface Props extends ComponentProps<"button"> {
  option: Poll["options"][number];
  multi: boolean;
  picked: boolean;
  /** It has won, or shares the first place. */
  leads: boolean;
  /** The votes of the choice that has most. */
  most: number;
  voters: number;
  showsCounts: boolean | undefined;
}

export function PollChoice(props: Props) {
  const { option, multi, picked, leads, most, voters, showsCounts, ...button } = props;
  const { text, votes } = option;
  const { nameOf } = useChat();
  const meId = useMeId();
  const who = useRowState(() => votes.map((id) => (id === meId ? "You" : nameOf(id))).join(", "));
  const choice = { role: multi ? "checkbox" : "radio", "aria-checked": picked };
  return (
    <button
      type="button"
      className={styles.choice}
      title={who || "No votes yet"}
      style={{ backgroundSize: `${(votes.length / most) * 100}% 100%` }}
      data-leads={leads || undefined}
      {...choice}
      {...button}
    >
      <span className={styles.tick} data-round={!multi || undefined}>
        {picked && (
          <i {...entering("pop")}>
            <CheckIcon size={12} strokeWidth={3} />
          </i>
        )}
      </span>
      <span className={styles.text}>
        <EmojiText text={text} />
      </span>
      {voters > 0 && (
        <span className={styles.share}>
          {showsCounts ? votes.length : `${Math.round((votes.length / voters) * 100)}%`}
        </span>
      )}
    </button>
  );
}
