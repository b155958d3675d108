import { ask } from "../operation";
import type { MyHang, SocialState } from "../records/SocialState";
import type { YearInGlow } from "../records/YearInGlow";

/** Free to hang, birthdays and the year in review. */
export const social = {
  get: ask<[], SocialState>(),
  /** Null tells all friends. */
  hang: ask<[userIds: string[] | null], MyHang | null>(),
  stopHang: ask<[], null>(),
  shareBirthday: ask<[share: boolean], null>(),
  year: ask<[], YearInGlow>(),
};
