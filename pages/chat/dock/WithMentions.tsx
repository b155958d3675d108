import type { User } from "../../../bridge/records/User";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { splitMentions } from "../basics/mentions";

interface Props {
  text: string;
  me: User;
  /** Of what names me. */
  className: string | undefined;
}

/** A text in which I see where I am meant. */
export const WithMentions = ({ text, me, className }: Props) =>
  Array.from(splitMentions(text, [me]).entries(), ([place, piece]) =>
    piece.user ? (
      <span key={place} className={className}>
        {piece.text}
      </span>
    ) : (
      <EmojiText key={place} text={piece.text} />
    ),
  );
