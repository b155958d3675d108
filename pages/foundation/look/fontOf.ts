/** Accents that stand by themselves, and Latin letters that our fonts lack: Vietnamese has most. */
const BEYOND_OUR_FONTS =
  /[\u0300-\u036fĈĉĔĕĜĝĤĥĨĩĬĭĴĵŎŏŜŝŢţŦŧŨũŬŭ\u0180-\u0217\u021c-\u02af\u1e00-\u1eff]/;

/** The class for such a text. One that is drawn in pieces has it around them all. */
export const fontOf = (text: string) => (BEYOND_OUR_FONTS.test(text) ? "system-font" : undefined);
