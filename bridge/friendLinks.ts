import { isTextLike } from "./checks";

const CODE = "[a-z0-9]{1,12}-[A-Za-z0-9]{6}";

export const FRIEND_LINK_PATTERN = new RegExp(`^(${CODE})$`);
const IN_PATH = new RegExp(`(?:^|/)i/(${CODE})(?:$|[/?#])`);
const IN_QUERY = new RegExp(`[?&]friend=(${CODE})(?:$|[&#])`);

export const isLinkCode = (value: unknown): value is string =>
  isTextLike(value, FRIEND_LINK_PATTERN);

/** The code in a friend link's address, or the text itself when it is a bare code. */
export function friendLinkCodeFrom(text: string): string | null {
  const trimmed = text.trim();
  const match =
    IN_PATH.exec(trimmed) ?? IN_QUERY.exec(trimmed) ?? FRIEND_LINK_PATTERN.exec(trimmed);
  return match?.[1] ?? null;
}
