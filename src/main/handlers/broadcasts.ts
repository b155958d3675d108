/*
 * Turns broadcast calls into server requests once their arguments have passed. Starting and
 * watching hand back the details for joining a room, so both answers go through `checkedJoin`; the
 * others only read or confirm.
 */
import { readAs } from "../../../bridge/answers";
import { isBoolean, isTextOrNull, isUserId } from "../../../bridge/checks";
import type { broadcasts } from "../../../bridge/groups/broadcasts";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { mediaJoin } from "../../../bridge/records/Call";
import { liveBroadcast } from "../../../bridge/records/SocialState";
import { user } from "../../../bridge/records/User";
import { listOf, shape } from "../../../bridge/shape";
import { done } from "../server/answers";
import { checkedJoin } from "../server/checkedJoin";
import { request } from "../server/request";
import type { HostSide } from "./frame";

const TITLE_MAX = 60;

const ownBroadcast = shape({ ...mediaJoin.fields, broadcast: liveBroadcast });
const audience = shape({ viewers: listOf(user) });

export const broadcastsHandlers: HostSide<typeof broadcasts> = {
  start(title, wish) {
    // Only null and undefined fall back to true. A 0 stays 0 and is then refused as no boolean.
    const notify = wish ?? true;
    if (!isTextOrNull(title, TITLE_MAX) || !isBoolean(notify)) return REFUSED;
    // An empty title becomes undefined, as null does, and JSON leaves undefined fields out.
    const wanted = { title: title || undefined, notify };
    return checkedJoin(ownBroadcast, request("POST", "/broadcasts", wanted));
  },
  stop: () => done(request("DELETE", "/broadcasts")),
  mine: () => readAs(audience, request("GET", "/broadcasts/mine")),
  watch: (userId) =>
    isUserId(userId)
      ? checkedJoin(mediaJoin, request("POST", `/broadcasts/${userId}/watch`))
      : REFUSED,
};
