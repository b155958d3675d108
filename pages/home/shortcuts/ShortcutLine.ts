export interface ShortcutLine {
  what: string;
  /** Any one of these combinations does it; each is a list of key caps. */
  keys: string[][];
}
