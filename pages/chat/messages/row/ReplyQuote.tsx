import type { ReplyPreview } from "../../../../bridge/records/ReplyPreview";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { quoted, shortBody } from "../../../foundation/text/previews";
import { quoteSummary } from "../../basics/attachments";
import { keepFocus } from "../../basics/keepFocus";
import { QUOTE_MAX } from "../../basics/messages";
import { useChat } from "../../conversation/chat";
import { ReplyIcon } from "../icons";
import { useName } from "../picks";
import styles from "./ReplyQuote.module.css";

export function ReplyQuote({ quote }: { quote: ReplyPreview }) {
  const { jumpTo } = useChat();
  const name = useName(quote.senderId);
  const text =
    shortBody(quoted(quote.body, QUOTE_MAX)) ||
    (quote.attachment ? quoteSummary(quote.attachment) : "");
  return (
    <button
      type="button"
      className={styles.quote}
      title="Jump to the original message"
      onMouseDown={keepFocus}
      onClick={() => jumpTo(quote.id)}
    >
      <ReplyIcon size={14} strokeWidth={2.2} />
      <span>
        <strong>
          <EmojiText text={name} />
        </strong>{" "}
        {quote.deleted ? <em>Original message was deleted</em> : <EmojiText text={text} />}
      </span>
    </button>
  );
}
