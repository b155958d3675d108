// The edits of one sheet that the server has not confirmed yet, and what they come to on a newer one.
import { isEqual } from "../../../foundation/answers/reuse";
import type { Tell } from "../../../foundation/answers/session";
import { normalizeSheet } from "../../rules/normalizeSheet";
import type { CharacterSheet } from "../../rules/sheet";
import { type RawSheet, type SheetPatch, sheetPatch } from "./patch";

/** Makes the next sheet of the newest. Null changes nothing. */
export type SheetChange = (sheet: CharacterSheet) => CharacterSheet | null;

export interface Edit {
  /** What it comes to on the newest sheet. */
  patchFor: (sheet: RawSheet) => SheetPatch;
  /** What it came to when it was last sent. */
  sent?: SheetPatch;
  /** A write has been tried with it. */
  isTried?: boolean;
}

/** Of one character. */
export interface Edits {
  /** Those that no answer has confirmed, the oldest first. */
  open: readonly Edit[];
  /** A write is on its way: until it is answered, what it took along stays as it was sent. */
  isOut: boolean;
  timer?: ReturnType<typeof setTimeout>;
  /** Tells whether it was taken. One at a time, or the older could arrive last and win. */
  writing: Promise<boolean> | null;
  /** It has begun by itself, after one that failed. */
  isRetry: boolean;
  /** The last write has failed, and the next may work. */
  hasFailed: boolean;
  /** The server wants none of them. They show until its next sheet comes. */
  areRefused: boolean;
  tell?: Tell;
}

const NOTHING: SheetPatch = (sheet) => sheet;

export const counted =
  (makeNext: SheetChange): Edit["patchFor"] =>
  (newest) => {
    const sheet = normalizeSheet(newest);
    const next = makeNext(sheet);
    return (next && sheetPatch(sheet, next)) ?? NOTHING;
  };

export const withAll = ({ open, isOut }: Edits, sheet: RawSheet): RawSheet =>
  open.reduce((next, edit) => ((isOut && edit.sent) || edit.patchFor(next))(next), sheet);

/** As they come out now that their turn has come. */
export function workOut(open: readonly Edit[], sheet: RawSheet): RawSheet {
  return open.reduce((next, edit) => {
    edit.sent = edit.patchFor(next);
    return edit.sent(next);
  }, sheet);
}

/** An answer may be late, or lost: what the server's own sheet has of the last write was taken. */
export function dropTaken(edits: Edits, sheet: RawSheet): void {
  const sent = edits.open.flatMap((edit) => edit.sent ?? []);
  const written = sent.reduce((next, patch) => patch(next), sheet);
  if (isEqual(written, sheet)) edits.open = edits.open.filter((edit) => !edit.sent);
}

export const NO_EDITS: Edits = {
  open: [],
  isOut: false,
  writing: null,
  isRetry: false,
  hasFailed: false,
  areRefused: false,
};

export const isAllTried = ({ open }: Edits): boolean => open.every((edit) => edit.isTried);

export const waits = ({ open, areRefused }: Edits): boolean => open.length > 0 && !areRefused;
