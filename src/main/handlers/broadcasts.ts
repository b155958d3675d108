import { isBoolean, isTextOrNull, isUserId } from "../../../bridge/checks";
import type { broadcasts } from "../../../bridge/groups/broadcasts";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { checkedJoin } from "../server/checkedJoin";
import { request } from "../server/request";
import type { HostSide } from "./frame";

const TITLE_MAX = 60;

export const broadcastsHandlers: HostSide<typeof broadcasts> = {
  start(title, wish) {
    const notify = wish ?? true;
    if (!isTextOrNull(title, TITLE_MAX) || !isBoolean(notify)) return REFUSED;
    return checkedJoin(request("POST", "/broadcasts", { title: title || undefined, notify }));
  },
  stop: () => request("DELETE", "/broadcasts"),
  mine: () => request("GET", "/broadcasts/mine"),
  watch: (userId) =>
    isUserId(userId) ? checkedJoin(request("POST", `/broadcasts/${userId}/watch`)) : REFUSED,
};
