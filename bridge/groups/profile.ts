import { ask } from "../operation";
import type {
  Mutuals,
  PreviewChoice,
  Profile,
  ProfileActivity,
  ProfileChanges,
} from "../records/Profile";
import type { User } from "../records/User";

/** Profiles, one's own and other people's. */
export const profile = {
  getMine: ask<[as?: PreviewChoice | null], Profile>(),
  update: ask<[changes: ProfileChanges], Profile | null>(),
  setPhoto: ask<[data: ArrayBuffer, type: string], Pick<User, "avatarVersion">>(),
  removePhoto: ask<[], null>(),
  setHeader: ask<[data: ArrayBuffer, type: string], null>(),
  removeHeader: ask<[], null>(),

  get: ask<[userId: string], Profile>(),
  mutuals: ask<[userId: string], Mutuals>(),
  activity: ask<[userId: string, as?: PreviewChoice | null], ProfileActivity>(),
  /** Null or an empty text takes the nickname away. */
  setNickname: ask<[userId: string, nickname: string | null], null>(),
};
