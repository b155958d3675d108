import type { HandoutSummary } from "./TableState";

export const HANDOUT_TITLE_MAX = 120;
export const HANDOUT_TEXT_MAX = 20_000;

/** A letter, a map or a clue: the whole of it. */
export interface Handout extends HandoutSummary {
  /** With the marks that messages have too. */
  body: string;
  /** The chosen players, for when it is shared with "some". */
  sharedWith: string[];
}

/** What its game master writes. */
export type HandoutWords = Pick<
  Handout,
  "title" | "body" | "shared" | "sharedWith" | "imageFileId"
>;
