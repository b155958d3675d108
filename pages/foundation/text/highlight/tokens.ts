export type TokenKind =
  | "plain"
  | "kw" // keyword
  | "lit" // true, null and the like
  | "str"
  | "num"
  | "com" // comment
  | "fn" // a name before an opening parenthesis
  | "key" // a key, property or variable
  | "punc"
  | "tag"; // a markup tag or a section header

export interface CodeToken {
  k: TokenKind;
  text: string;
}

/** Takes the next stretch of the code. */
export type Push = (k: TokenKind, text: string) => void;
