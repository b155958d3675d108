import { memo } from "react";
import { Emoji } from "./Emoji";
import { splitEmoji } from "./inText";

/** A text with its emoji as pictures. Nothing else in it is interpreted. */
export const EmojiText = memo(function EmojiText({ text }: { text: string }) {
  let offset = 0;
  return splitEmoji(text).map((piece) => {
    offset += piece.text.length;
    return piece.url ? <Emoji key={offset} emoji={piece.text} /> : piece.text;
  });
});
