import {
  count,
  flag,
  listOf,
  number,
  oneOf,
  or,
  orNull,
  shape,
  text,
  timeOrLongAgo,
} from "../../shape";
import { type ConstellationMark, constellationMark } from "../Board";
import { type User, user } from "../User";
import { type Named, named, type WaitingInvite, waitingInvite } from "./Joining";

export const VISIBILITIES = ["invite", "public", "approval"] as const;
/** Who may join: with an invite only, anybody, or whom a moderator lets in. */
export type Visibility = (typeof VISIBILITIES)[number];

/** A constellation as lists of one's own show it. */
export interface ConstellationCard extends ConstellationMark {
  /** In all nebulas that the viewer sees. */
  unreadCount: number;
  mentionCount: number;
  /** Who last called on the viewer, and where. */
  lastMention: { by: Named; nebulaName: string } | null;
  activityAt: string;
  memberCount: number;
  onlineCount: number;
  visibility: Visibility;
  /** What the viewer is there: by their highest role. */
  role: { owner: boolean; name: string };
  /** A voice nebula with people in it. */
  voice: { people: User[]; nebulaName: string; total: number; live: boolean } | null;
  muted: boolean;
  /** Its place among those that the viewer has pinned to the sidebar. */
  sidebarPin: number | null;
  /** How lively each nebula is. */
  sky: SkyEntry[];
}

export interface SkyEntry {
  chatting: boolean;
  /** How many people talk there. */
  voice: number;
  news: boolean;
}

const card = shape<ConstellationCard>({
  ...constellationMark.fields,
  unreadCount: count,
  mentionCount: count,
  lastMention: orNull(shape({ by: named, nebulaName: text })),
  activityAt: timeOrLongAgo,
  memberCount: count,
  onlineCount: count,
  // What can't be read is shown to nobody.
  visibility: or(oneOf(...VISIBILITIES), "invite"),
  role: or(shape({ owner: or(flag, false), name: or(text, "Member") }), {
    owner: false,
    name: "Member",
  }),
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
  sky: listOf(shape<SkyEntry>({ chatting: or(flag, false), voice: count, news: or(flag, false) })),
});

interface Dashboard {
  /** The viewer's own, in their order. */
  constellations: ConstellationCard[];
  invites: WaitingInvite[];
}

export const dashboard = shape<Dashboard>({
  constellations: listOf(card),
  invites: listOf(waitingInvite),
});
