import {
  amount,
  anyOf,
  count,
  flag,
  id,
  listOf,
  nullable,
  oneOf,
  optional,
  optionalListOf,
  or,
  orNull,
  shape,
  text,
  time,
  wholeText,
} from "../shape";
import { type Audience, audience } from "./Audience";
import {
  type BoardSourceTile,
  type BoardTile,
  boardSourceTile,
  boardTile,
  type ConstellationMark,
  constellationMark,
} from "./Board";
import { type Presence, presence } from "./Presence";
import { type User, user } from "./User";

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

/** A choice that nobody has made is the usual one. What can't be read opens nothing to anybody. */
const audienceOr =
  (usual: Audience) =>
  (value: unknown = usual) =>
    or(audience, "only_me")(value);

export const profile = shape<Profile>({
  ...user.fields,
  realName: nullable(text),
  pronouns: nullable(text),
  bio: orNull(text),
  joinedAt: orNull(time),
  presence: orNull(presence),
  header: nullable(shape({ version: id, focus: or(amount, 50) })),
  board: optionalListOf(boardTile),
  counts: optional(shape({ mutualFriends: count, mutualConstellations: count })),
  activityShown: optional(flag),
  gamesShown: optional(flag),
  steamUrl: nullable(wholeText),

  boardSource: optionalListOf(boardSourceTile),
  privacy: optional(
    shape<ProfilePrivacy>({
      board: audienceOr("everyone"),
      activity: audienceOr("friends"),
      mutuals: audienceOr("everyone"),
    }),
  ),
});

export const mutuals = shape<Mutuals>({
  shown: or(flag, false),
  friends: listOf(user),
  constellations: listOf(
    shape({
      ...constellationMark.fields,
      roles: listOf(text),
    }),
  ),
});

type Item<Kind> = Extract<ActivityItem, { kind: Kind }>;

const activityItem = anyOf(
  shape<Item<"played">>({
    kind: oneOf("played"),
    at: time,
    game: text,
    cover: orNull(id),
    seconds: count,
  }),
  shape<Item<"started">>({ kind: oneOf("started"), at: time, game: text, cover: orNull(id) }),
  shape<Item<"joined">>({ kind: oneOf("joined"), at: time, constellation: constellationMark }),
);

export const profileActivity = shape<ProfileActivity>({
  shown: or(flag, false),
  items: listOf(activityItem),
});
