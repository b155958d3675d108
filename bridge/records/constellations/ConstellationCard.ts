import { count, flag, listOf, number, oneOf, or, orNull, shape, text } from "../../shape";
import { type ConstellationMark, constellationMark } from "../Board";
import { type User, user } from "../User";

export const VISIBILITIES = ["invite", "public", "approval"] as const;
/** Who may join: with an invite only, anybody, or whom a moderator lets in. */
export type Visibility = (typeof VISIBILITIES)[number];

/** A constellation as lists of one's own show it. */
export interface ConstellationCard extends ConstellationMark {
  /** In all nebulas that the viewer sees. */
  unreadCount: number;
  mentionCount: number;
  memberCount: number;
  onlineCount: number;
  visibility: Visibility;
  /** A voice nebula with people in it. */
  voice: { people: User[]; nebulaName: string; total: number; live: boolean } | null;
  muted: boolean;
  /** Its place among those that the viewer has pinned to the sidebar. */
  sidebarPin: number | null;
}

const card = shape<ConstellationCard>({
  ...constellationMark.fields,
  unreadCount: count,
  mentionCount: count,
  memberCount: count,
  onlineCount: count,
  // What can't be read is shown to nobody.
  visibility: or(oneOf(...VISIBILITIES), "invite"),
  voice: orNull(
    shape<NonNullable<ConstellationCard["voice"]>>({
      people: listOf(user),
      nebulaName: text,
      total: count,
      live: or(flag, false),
    }),
  ),
  muted: or(flag, false),
  sidebarPin: orNull(number),
});

/** The viewer's own, in their order. */
export const constellationCards = shape<{ constellations: ConstellationCard[] }>({
  constellations: listOf(card),
});
