// What is new in a constellation or a nebula, told in passing.
import { countText } from "../../../foundation/text/countText";

interface News {
  mentionCount: number;
  unreadCount: number;
}

/** For a badge. Empty for nothing new. */
export const markOf = ({ mentionCount, unreadCount }: News): string =>
  mentionCount > 0 ? "@" : unreadCount > 0 ? countText(unreadCount) : "";

/** Behind a name. */
export function newsOf({ mentionCount, unreadCount }: News): string {
  if (mentionCount > 0) return ", mentioned you";
  return unreadCount > 0 ? `, ${unreadCount} unread` : "";
}
