import type { ReactNode } from "react";
import type { EmojiRef } from "../../../../bridge/records/Message";
import { EmojiButton } from "./EmojiButton";
import { splitCustomEmoji } from "./inText";

interface Props {
  text: string;
  /** The custom emoji that the server found in the message. */
  refs?: readonly EmojiRef[] | null;
  jumbo?: boolean;
  /** Draws what stands between them. */
  renderText(text: string, key: string): ReactNode;
}

export function WithCustomEmoji({ text, refs, jumbo, renderText }: Props) {
  if (!refs?.length) return renderText(text, "t");
  return Array.from(splitCustomEmoji(text, refs).entries(), ([place, piece]) =>
    "text" in piece ? (
      renderText(piece.text, `t${place}`)
    ) : (
      <EmojiButton key={`e${place}`} emoji={piece.emoji} jumbo={jumbo} />
    ),
  );
}
