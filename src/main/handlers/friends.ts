import { isBoolean, isShortText, isUserId } from "../../../bridge/checks";
import { isLinkCode } from "../../../bridge/friendLinks";
import type { friends } from "../../../bridge/groups/friends";
import { percentEncode } from "../../../bridge/percentEncode";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { field } from "../server/answers";
import { request } from "../server/request";
import type { HostSide } from "./frame";

export const friendsHandlers: HostSide<typeof friends> = {
  list: () => request("GET", "/friends"),
  search: (query) =>
    isShortText(query, 32)
      ? field("results", request("GET", `/users/search?q=${percentEncode(query)}`))
      : REFUSED,

  sendRequest: (username) =>
    isShortText(username, 40) ? request("POST", "/friends/requests", { username }) : REFUSED,
  accept: (id) => (isUserId(id) ? request("POST", `/friends/requests/${id}/accept`) : REFUSED),
  removeRequest: (id) => (isUserId(id) ? request("DELETE", `/friends/requests/${id}`) : REFUSED),
  remove: (id) => (isUserId(id) ? request("DELETE", `/friends/${id}`) : REFUSED),
  block: (id) => (isUserId(id) ? request("POST", `/blocks/${id}`) : REFUSED),
  unblock: (id) => (isUserId(id) ? request("DELETE", `/blocks/${id}`) : REFUSED),
  setOnlineAlert: (id, on) =>
    isUserId(id) && isBoolean(on) ? request("PUT", `/friends/${id}/online-alert`, { on }) : REFUSED,

  invite: (email) =>
    isShortText(email, 320) ? request("POST", "/friends/invite", { email }) : REFUSED,
  myLink: () => request("GET", "/friends/link"),
  resetLink: () => request("POST", "/friends/link/reset", {}),
  previewLink: (code) => (isLinkCode(code) ? request("GET", `/friends/link/${code}`) : REFUSED),
  acceptLink: (code) =>
    isLinkCode(code) ? request("POST", `/friends/link/${code}/accept`, {}) : REFUSED,
};
