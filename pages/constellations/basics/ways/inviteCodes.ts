// The codes of invites, and the links that carry them.
import { escapeRegExp } from "../../../chat/basics/search";
import { SITE_URL } from "../../../foundation/site";

const HOST = new URL(SITE_URL).host;

/** The short form, for showing. */
export const constellationLink = (code: string) => `${HOST}/c/${code}`;

/** As it works anywhere. */
export const constellationLinkUrl = (code: string) => `https://${constellationLink(code)}`;

const ALONE = /^[A-Za-z0-9]{6,16}$/;
const IN_ADDRESS = /(?:^|\/)c\/([A-Za-z0-9]{6,16})(?:[/?#].*)?$/;

/** Of a link in any of its forms, or of a code by itself. Null for anything else. */
export function inviteCodeFrom(typed: string): string | null {
  const text = typed.trim();
  if (ALONE.test(text)) return text;
  return IN_ADDRESS.exec(text)?.[1] ?? null;
}

const IN_TEXT = new RegExp(
  `(?:^|[\\s(])(?:https?://)?(?:www\\.)?${escapeRegExp(HOST)}/c/([a-z0-9]{6,16})(?![a-z0-9_])`,
  "i",
);

/** Of the first link to a constellation in a message. */
export const inviteCodeIn = (text: string): string | null => IN_TEXT.exec(text)?.[1] ?? null;
