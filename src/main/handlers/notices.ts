/*
 * Lists notices, marks them as seen and sends replies, each with one request once its arguments
 * have passed.
 */
import { readAs } from "../../../bridge/answers";
import { isFilledText, isUserId } from "../../../bridge/checks";
import type { notices } from "../../../bridge/groups/notices";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { notices as noticesAnswer, TEAM_REPLY_MAX } from "../../../bridge/records/Notice";
import { evenEmpty } from "../../../bridge/shape";
import { done } from "../server/answers";
import { request } from "../server/request";
import type { HostSide } from "./frame";

export const noticesHandlers: HostSide<typeof notices> = {
  list: () => readAs(evenEmpty(noticesAnswer), request("GET", "/notices")),
  seen: (id) => (isUserId(id) ? done(request("POST", `/notices/${id}/seen`)) : REFUSED),
  // The length is checked on the text as typed and the trimming comes after, so surrounding spaces
  // count towards the limit. A reply of spaces alone is refused.
  reply: (id, body) =>
    isUserId(id) && isFilledText(body, TEAM_REPLY_MAX)
      ? done(request("POST", `/notices/${id}/reply`, { body: body.trim() }))
      : REFUSED,
};
