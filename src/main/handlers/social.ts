/*
 * Passes the pages' social calls to the server and reads the state, the hang and the year from its
 * answers. Only hang and shareBirthday take an argument, and a bad one is refused without a
 * request.
 */
import { readAs } from "../../../bridge/answers";
import { isBoolean, isIdList } from "../../../bridge/checks";
import type { social } from "../../../bridge/groups/social";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { myHang, socialState } from "../../../bridge/records/SocialState";
import { yearInGlow } from "../../../bridge/records/YearInGlow";
import { orNull } from "../../../bridge/shape";
import { done } from "../server/answers";
import { request } from "../server/request";
import type { HostSide } from "./frame";

export const socialHandlers: HostSide<typeof social> = {
  get: () => readAs(socialState, request("GET", "/social")),
  // Null means that no people were named, and the body is then empty. A list needs 1 to 500 ids,
  // so an empty list can't pass for null.
  hang: (userIds) =>
    userIds === null || isIdList(userIds, 1, 500)
      ? readAs(orNull(myHang), request("POST", "/social/hang", userIds ? { userIds } : {}))
      : REFUSED,
  stopHang: () => done(request("DELETE", "/social/hang")),
  shareBirthday: (share) =>
    isBoolean(share) ? done(request("PUT", "/social/birthday", { share })) : REFUSED,
  year: () => readAs(yearInGlow, request("GET", "/social/year")),
};
