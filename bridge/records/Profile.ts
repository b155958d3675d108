import type { BoardSourceTile, BoardTile, ConstellationMark } from "./Board";
import type { Presence } from "./Presence";
import type { User } from "./User";

export type Audience = "everyone" | "friends" | "only_me";

/** Who may see each part of a profile. */
export type ProfilePrivacy = Record<"board" | "activity" | "mutuals", Audience>;

/** Through whose eyes one looks at one's own profile. */
export const PREVIEW_CHOICES = ["friend", "everyone"] as const;
export type PreviewChoice = (typeof PREVIEW_CHOICES)[number];

/** A person as the viewer may see them. The viewer's nickname for them is the `displayName`. */
export interface Profile extends User {
  /** Their own display name, where a nickname took its place. */
  realName?: string | null;
  pronouns?: string | null;
  bio: string | null;
  joinedAt: string | null;
  presence: Presence | null;
  /** `focus` is the picture's vertical position in percent. */
  header?: { version: string; focus: number } | null;
  board?: BoardTile[];
  counts?: { mutualFriends: number; mutualConstellations: number };
  activityShown?: boolean;
  gamesShown?: boolean;
  steamUrl?: string | null;

  /** These two come with one's own profile only. */
  boardSource?: BoardSourceTile[];
  privacy?: ProfilePrivacy;
}

export interface ProfileChanges {
  displayName?: string;
  bio?: string | null;
  pronouns?: string | null;
  board?: BoardSourceTile[];
  privacy?: Partial<ProfilePrivacy>;
  headerFocus?: number;
}

export interface Mutuals {
  /** False when the person keeps them to themselves. */
  shown: boolean;
  friends: User[];
  /** `roles` are the names of the person's roles there. */
  constellations: (ConstellationMark & { roles: string[] })[];
}

export type ActivityItem = { at: string } & (
  | { kind: "played"; game: string; cover: string | null; seconds: number }
  | { kind: "started"; game: string; cover: string | null }
  | { kind: "joined"; constellation: ConstellationMark }
);

export interface ProfileActivity {
  shown: boolean;
  items: ActivityItem[];
}
