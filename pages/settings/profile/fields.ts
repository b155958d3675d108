// What the form holds, and how that differs from what the server has.
import type { BoardSourceTile } from "../../../bridge/records/Board";
import type { MyStatus, OwnStatus, StatusChanges } from "../../../bridge/records/MyStatus";
import type { Profile, ProfileChanges, ProfilePrivacy } from "../../../bridge/records/Profile";
import type { User } from "../../../bridge/records/User";
import { isEqual } from "../../foundation/answers/reuse";
import { headerUrl } from "../../foundation/mediaAddresses";
import type { Photo } from "../../foundation/photos/readPhoto";

/**
 * Used both to fill the form and to compare against, so a header without a stored focus counts as
 * unchanged at 50.
 */
export const HEADER_MIDDLE = 50;

/**
 * Stands in until a profile with its own settings is there.
 */
const DEFAULT_PRIVACY: ProfilePrivacy = {
  board: "everyone",
  activity: "friends",
  mutuals: "everyone",
};

/** A new picture, or none from now on. Undefined leaves it as it is. */
type PictureChoice = Photo | "remove" | undefined;

export interface Fields {
  photo: PictureChoice;
  header: PictureChoice;
  /** The header's vertical position in percent. */
  focus: number;
  status: OwnStatus;
  statusText: string;
  displayName: string;
  pronouns: string;
  bio: string;
  board: BoardSourceTile[];
  /** Only those that were chosen: what has yet to load must not come from here. */
  privacy: Partial<ProfilePrivacy>;
}

/**
 * Works before the profile has loaded: the name then comes from the user and the other texts are
 * empty. Pictures and privacy start unset because they record choices, not the present state.
 */
export const loadedFields = (me: User, profile: Profile | null, status: MyStatus): Fields => ({
  photo: undefined,
  header: undefined,
  focus: profile?.header?.focus ?? HEADER_MIDDLE,
  status: status.status,
  statusText: status.statusText ?? "",
  displayName: profile?.displayName ?? me.displayName,
  pronouns: profile?.pronouns ?? "",
  bio: profile?.bio ?? "",
  board: profile?.boardSource ?? [],
  privacy: {},
});

/**
 * Choices made in the form win over the stored settings, key by key.
 */
export const privacyOf = (profile: Profile | null, { privacy }: Fields): ProfilePrivacy => ({
  ...(profile?.privacy ?? DEFAULT_PRIVACY),
  ...privacy,
});

/** Undefined for the night sky. */
export function headerAddress(profile: Profile | null, { header }: Fields): string | undefined {
  // A choice in the form decides alone, so "remove" gives no address even while the profile still
  // has a header.
  if (header) return header === "remove" ? undefined : header.src;
  return profile?.header ? headerUrl(profile.id, profile.header.version) : undefined;
}

/** What an avatar takes. */
export const faceOf = (me: User, { photo, displayName }: Fields) => ({
  id: me.id,
  name: displayName.trim() || me.displayName,
  avatarVersion: photo === "remove" ? null : me.avatarVersion,
  newPhoto: photo === "remove" ? undefined : photo?.src,
});

/**
 * Holds just the keys that differ, since spreading false adds nothing. A stored null and an empty
 * field count as equal, while clearing "Lunch" sends an empty text.
 */
export function statusChanges(old: MyStatus, { status, statusText }: Fields): StatusChanges {
  const text = statusText.trim();
  return {
    ...(status !== old.status && { status }),
    ...(text !== (old.statusText ?? "") && { statusText: text }),
  };
}

/**
 * Compares the trimmed form with the profile and returns just what differs. With no differences
 * the object is empty, which updateMyProfile takes as a reason to fetch instead of update. The
 * chosen pictures themselves are not part of it.
 */
export function profileChanges(profile: Profile, fields: Fields): ProfileChanges {
  const displayName = fields.displayName.trim();
  // Blank input becomes null, and the comparison below treats a stored empty string the same way,
  // so neither counts as a change.
  const pronouns = fields.pronouns.trim() || null;
  const bio = fields.bio.trim() || null;
  const { board, focus } = fields;
  // Merged in full, so one changed setting sends all three. Choosing another value and then going
  // back sends none.
  const privacy = privacyOf(profile, fields);
  // Without a header there is nothing to position, so a moved focus is dropped after "remove". A
  // newly picked header counts, and moving it from 50 to 70 sends 70.
  const hasHeader = headerAddress(profile, fields) !== undefined;
  return {
    ...(displayName !== profile.displayName && { displayName }),
    ...(pronouns !== (profile.pronouns || null) && { pronouns }),
    ...(bio !== (profile.bio || null) && { bio }),
    ...(!isEqual(profile.boardSource ?? [], board) && { board }),
    ...(!isEqual(privacyOf(profile, { ...fields, privacy: {} }), privacy) && { privacy }),
    ...(hasHeader && focus !== (profile.header?.focus ?? HEADER_MIDDLE) && { headerFocus: focus }),
  };
}
