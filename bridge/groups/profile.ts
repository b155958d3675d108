import { ask } from "../operation";
import {
  type Mutuals,
  mutuals,
  type PreviewChoice,
  type Profile,
  type ProfileActivity,
  type ProfileChanges,
  profileActivity,
  profile as wholeProfile,
} from "../records/Profile";
import type { User } from "../records/User";
import { id, nothing, shape } from "../shape";

/** Profiles, one's own and other people's. */
export const profile = {
  getMine: ask<[as?: PreviewChoice | null], Profile>(wholeProfile),
  update: ask<[changes: ProfileChanges], Profile>(wholeProfile),
  setPhoto: ask<[data: ArrayBuffer, type: string], Pick<User, "avatarVersion">>(
    shape({ avatarVersion: id }),
  ),
  removePhoto: ask<[], null>(nothing),
  setHeader: ask<[data: ArrayBuffer, type: string], null>(nothing),
  removeHeader: ask<[], null>(nothing),

  get: ask<[userId: string], Profile>(wholeProfile),
  mutuals: ask<[userId: string], Mutuals>(mutuals),
  activity: ask<[userId: string, as?: PreviewChoice | null], ProfileActivity>(profileActivity),
  /** Null or an empty text takes the nickname away. */
  setNickname: ask<[userId: string, nickname: string | null], null>(nothing),
};
