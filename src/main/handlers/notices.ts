import { isFilledText, isUserId } from "../../../bridge/checks";
import type { notices } from "../../../bridge/groups/notices";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { TEAM_REPLY_MAX } from "../../../bridge/records/Notice";
import { cleanAnnouncement, cleanNotice } from "../realtime/checkers/notices";
import { fromBody, nothing } from "../server/answers";
import { request } from "../server/request";
import type { HostSide } from "./frame";

export const noticesHandlers: HostSide<typeof notices> = {
  list: () =>
    fromBody(request("GET", "/notices"), ({ notices, announcement }) => ({
      notices: Array.isArray(notices) ? notices.flatMap((each) => cleanNotice(each) ?? []) : [],
      announcement: cleanAnnouncement(announcement),
    })),
  seen: (id) => (isUserId(id) ? nothing(request("POST", `/notices/${id}/seen`)) : REFUSED),
  reply: (id, body) =>
    isUserId(id) && isFilledText(body, TEAM_REPLY_MAX)
      ? nothing(request("POST", `/notices/${id}/reply`, { body: body.trim() }))
      : REFUSED,
};
