import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Detail } from "../../basics/details";
import { isUnread } from "../../basics/lists/notify";
import { isChatty } from "../../basics/nebulas/nebulas";
import { can } from "../../basics/rights";

type Mine = Pick<Detail, "me">;

/** What a row has to tell, beside the name. */
export interface Told {
  what: "mentions" | "unread" | "voice" | "live" | "followers";
  count: number;
}

interface Now {
  isOpen: boolean;
  /** A stage is on. */
  isLive: boolean;
  /** How many members are in its voice. */
  voiceCount: number;
}

/** The one thing most worth knowing, if there is any. */
export function badgeOf(
  nebula: Nebula,
  detail: Mine,
  { isOpen, isLive, voiceCount }: Now,
): Told | null {
  const { kind, mentionCount, unreadCount, followers } = nebula;
  if (!isOpen && mentionCount > 0) return { what: "mentions", count: mentionCount };
  if (!isOpen && isChatty(nebula) && isUnread(nebula, detail))
    return { what: "unread", count: unreadCount };
  if (kind === "voice" && voiceCount > 0) return { what: "voice", count: voiceCount };
  if (kind === "stage" && isLive) return { what: "live", count: 1 };
  if (kind === "announcement" && followers > 0 && can(detail, "manageNebulas"))
    return { what: "followers", count: followers };
  return null;
}
