import { isFilledText, isUserId } from "../../../bridge/checks";
import type { notices } from "../../../bridge/groups/notices";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { TEAM_REPLY_MAX } from "../../../bridge/records/Notice";
import { request } from "../server/request";
import type { HostSide } from "./frame";

export const noticesHandlers: HostSide<typeof notices> = {
  list: () => request("GET", "/notices"),
  seen: (id) => (isUserId(id) ? request("POST", `/notices/${id}/seen`) : REFUSED),
  reply: (id, body) =>
    isUserId(id) && isFilledText(body, TEAM_REPLY_MAX)
      ? request("POST", `/notices/${id}/reply`, { body: body.trim() })
      : REFUSED,
};
