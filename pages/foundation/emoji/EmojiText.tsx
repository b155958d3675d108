import { memo } from "react";
import { Emoji } from "./Emoji";
import { splitEmoji } from "./inText";

/** Accents that stand by themselves, and Latin letters that our fonts lack: Vietnamese has most. */
const BEYOND_OUR_FONTS =
  /[\u0300-\u036fĈĉĔĕĜĝĤĥĨĩĬĭĴĵŎŏŜŝŢţŦŧŨũŬŭ\u0180-\u0217\u021c-\u02af\u1e00-\u1eff]/;

/** The class for such a text. One that is drawn in pieces has it around them all. */
export const fontOf = (text: string) => (BEYOND_OUR_FONTS.test(text) ? "system-font" : undefined);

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
