// The ways into constellations that one is not in yet.
import { count, flag, id, listOf, oneOf, or, orNull, shape, text, time } from "../../shape";
import { type ConstellationMark, constellationMark } from "../Board";
import type { User } from "../User";

/** Somebody of whom no more than this is told. */
export type Named = Pick<User, "displayName" | "username">;

export const named = shape<Named>({ displayName: or(text, ""), username: or(text, "") });

/** Somebody has invited the viewer, who has not answered yet. */
export interface WaitingInvite {
  id: string;
  constellation: ConstellationMark & { memberCount: number };
  by: Named;
}

export const waitingInvite = shape<WaitingInvite>({
  id,
  constellation: shape({ ...constellationMark.fields, memberCount: count }),
  by: named,
});

/** A constellation as everybody may find it. */
export interface DirectoryEntry extends ConstellationMark {
  description: string | null;
  /** One of `CONSTELLATION_TYPES`, or one that this version does not know. */
  type: string | null;
  tags: string[];
  /** Whether a moderator lets people in. */
  visibility: "public" | "approval";
  memberCount: number;
  onlineCount: number;
  /** Whom the viewer knows in it. */
  friends: Named[];
  joined: boolean;
  /** The viewer has asked to join. */
  requested: boolean;
}

const off = or(flag, false);

export const directoryEntry = shape<DirectoryEntry>({
  ...constellationMark.fields,
  description: orNull(text),
  type: orNull(id),
  tags: listOf(text),
  // Whoever is let in by themselves after all has asked for nothing bad.
  visibility: or(oneOf("public", "approval"), "approval"),
  memberCount: count,
  onlineCount: count,
  friends: listOf(named),
  joined: off,
  requested: off,
});

/** What the code of an invite leads to. */
export interface InvitePreview {
  constellation: ConstellationMark & {
    accent: string | null;
    bannerVersion: string | null;
    memberCount: number;
    onlineCount: number;
    friends: Named[];
    /** The viewer is a member. */
    joined: boolean;
  };
  /** Who made the link. */
  by: Named | null;
  /** Null for one that lasts. */
  expiresAt: string | null;
}

export const invitePreview = shape<InvitePreview>({
  constellation: shape<InvitePreview["constellation"]>({
    ...constellationMark.fields,
    accent: orNull(id),
    bannerVersion: orNull(id),
    memberCount: count,
    onlineCount: count,
    friends: listOf(named),
    joined: off,
  }),
  by: orNull(named),
  expiresAt: orNull(time),
});
