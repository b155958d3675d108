import type { CodeToken, TokenKind } from "./tokens";

// Names are matched whether or not "=" follows, and comments by their opener alone: a pattern that
// failed only at the far end would be tried again from every character before it.
const PIECE = /(<!--)|(<\/?[A-Za-z][\w:-]*)|(\/?>)|("[^"]*"|'[^']*')|[\w:-]+/g;
const COMMENT_END = "-->";

export function highlightHtml(code: string): CodeToken[] {
  const tokens: CodeToken[] = [];
  const pieces = new RegExp(PIECE);
  const lastCommentEnd = code.lastIndexOf(COMMENT_END);
  let taken = 0;
  let isInTag = false;

  function takeUpTo(end: number, k: TokenKind): void {
    if (end > taken) tokens.push({ k, text: code.slice(taken, end) });
    taken = end;
  }

  for (let piece = pieces.exec(code); piece; piece = pieces.exec(code)) {
    const [, comment, opener, closer, quoted] = piece;
    let kind: TokenKind;
    if (comment) {
      if (pieces.lastIndex > lastCommentEnd) {
        pieces.lastIndex = piece.index + 1;
        continue;
      }
      pieces.lastIndex = code.indexOf(COMMENT_END, pieces.lastIndex) + COMMENT_END.length;
      kind = "com";
    } else if (opener || closer) {
      isInTag = Boolean(opener);
      kind = "tag";
    } else if (quoted) kind = isInTag ? "str" : "plain";
    else if (code[pieces.lastIndex] === "=") kind = isInTag ? "key" : "plain";
    else continue;

    takeUpTo(piece.index, "plain");
    takeUpTo(pieces.lastIndex, kind);
  }

  takeUpTo(code.length, "plain");
  return tokens;
}
