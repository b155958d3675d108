import { count, id, oneOf, or, orNull, type Reader, shape, textUpTo, UNFIT } from "../../shape";
import type { User } from "../User";

export const CONSTELLATION_COLORS = ["ember", "lagoon", "violet", "green", "red"] as const;
export type ConstellationColor = (typeof CONSTELLATION_COLORS)[number];

export interface ConstellationInvite {
  id: string;
  constellationId: string;
  name: string;
  color: ConstellationColor;
  iconVersion: string | null;
  memberCount: number;
  by: User;
}

export const EMOJI_KINDS = ["emoji", "sticker"] as const;

export interface EmojiUploadOptions {
  kind: (typeof EMOJI_KINDS)[number];
  name: string;
  /** Members may use it outside the constellation. On unless false. */
  outside?: boolean;
  /** Cuts out the background of a photo sticker. */
  cutout?: boolean;
}

/** The name of somebody or something. What has none gets the stand-in. */
export const nameOr =
  (standIn: string): Reader<string> =>
  (value) =>
    or(textUpTo(100), "")(value) || standIn;

/** The constellation comes in a record of its own. */
const sentInvite = shape({
  id,
  constellation: shape({
    id,
    name: nameOr("A constellation"),
    color: or(oneOf(...CONSTELLATION_COLORS), "ember"),
    iconVersion: orNull(id),
    memberCount: count,
  }),
  by: shape<User>({
    id,
    username: or(textUpTo(40), ""),
    displayName: nameOr("Someone"),
    avatarVersion: orNull(id),
  }),
});

export const constellationInvite: Reader<ConstellationInvite> = (value) => {
  const sent = sentInvite(value);
  if (sent === UNFIT) return UNFIT;
  const { constellation, ...rest } = sent;
  return { ...constellation, ...rest, constellationId: constellation.id };
};
