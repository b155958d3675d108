import { plainDigits } from "../../../foundation/text/plainDigits";

/** Typed as the game shows it: with a blank or a dash between the halves. */
const TYPED_MAX = 7;
export const LINK_CODE_LENGTH = 6;

/** What the field keeps of a typed or pasted text. */
export const cleanLinkCode = (typed: string) =>
  typed.replace(/[^\p{Nd}\s-]/gu, "").slice(0, TYPED_MAX);

export const digitsOf = (typed: string) =>
  plainDigits(typed).replace(/\D/g, "").slice(0, LINK_CODE_LENGTH);
