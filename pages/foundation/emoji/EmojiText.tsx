import { memo } from "react";
import { fontOf } from "../look/fontOf";
import { Emoji } from "./Emoji";
import { splitEmoji } from "./inText";

/** A text with its emoji as pictures. Nothing else in it is interpreted. */
export const EmojiText = memo(function EmojiText({ text }: { text: string }) {
  let offset = 0;
  const pieces = splitEmoji(text).map((piece) => {
    offset += piece.text.length;
    return piece.url ? <Emoji key={offset} emoji={piece.text} /> : piece.text;
  });
  const font = fontOf(text);
  return font ? <span className={font}>{pieces}</span> : pieces;
});
