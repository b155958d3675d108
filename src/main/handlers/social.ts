import { isBoolean, isIdList } from "../../../bridge/checks";
import type { social } from "../../../bridge/groups/social";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { request } from "../server/request";
import type { HostSide } from "./frame";

export const socialHandlers: HostSide<typeof social> = {
  get: () => request("GET", "/social"),
  hang: (userIds) =>
    userIds === null || isIdList(userIds, 1, 500)
      ? request("POST", "/social/hang", userIds ? { userIds } : {})
      : REFUSED,
  stopHang: () => request("DELETE", "/social/hang"),
  shareBirthday: (share) =>
    isBoolean(share) ? request("PUT", "/social/birthday", { share }) : REFUSED,
  year: () => request("GET", "/social/year"),
};
