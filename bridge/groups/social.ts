import { ask } from "../operation";
import { type MyHang, myHang, type SocialState, socialState } from "../records/SocialState";
import { type YearInGlow, yearInGlow } from "../records/YearInGlow";
import { nothing } from "../shape";

/** Free to hang, birthdays and the year in review. */
export const social = {
  get: ask<[], SocialState>(socialState),
  /** Null tells all friends. */
  hang: ask<[userIds: string[] | null], MyHang>(myHang),
  stopHang: ask<[], null>(nothing),
  shareBirthday: ask<[share: boolean], null>(nothing),
  year: ask<[], YearInGlow>(yearInGlow),
};
