import { isWordChar } from "./marks";

const URL_AT = /https?:\/\/[^\s<>"'`]+/y;
const SENTENCE_PUNCTUATION = ".,!?;:";

/** Without what the sentence around it put at its end: punctuation, and brackets it never opened. */
export function trimUrl(url: string): string {
  let unopened = url.split(")").length - url.split("(").length;
  let end = url.length;
  for (; end > 0; end--) {
    const last = url.charAt(end - 1);
    if (last === ")" && unopened > 0) unopened--;
    else if (!SENTENCE_PUNCTUATION.includes(last)) break;
  }
  return url.slice(0, end);
}

/** The web address that starts at this place. */
export function urlAt(text: string, at: number): string | null {
  URL_AT.lastIndex = at;
  const found = isWordChar(text.charAt(at - 1)) ? null : URL_AT.exec(text);
  const url = found ? trimUrl(found[0]) : "";
  return url.length > "https://".length ? url : null;
}
