/*
 * Turns each friends operation into one request to the server. Arguments are checked first, and a
 * failed check returns `REFUSED` without a request. Where the page needs data, the answer is read
 * through a shape; otherwise `done` takes it.
 */
import { readAs } from "../../../bridge/answers";
import { isBoolean, isShortText, isUserId } from "../../../bridge/checks";
import { isLinkCode } from "../../../bridge/friendLinks";
import type { friends } from "../../../bridge/groups/friends";
import { percentEncode } from "../../../bridge/percentEncode";
import { REFUSED } from "../../../bridge/records/ApiResult";
import {
  friendLink,
  friendLinkPreview,
  friendLists,
  personResult,
} from "../../../bridge/records/Friend";
import { userSettings } from "../../../bridge/records/UserSettings";
import { evenEmpty, ifList, listOf, or, shape, text } from "../../../bridge/shape";
import { done, field } from "../server/answers";
import { request } from "../server/request";
import type { HostSide } from "./frame";

const requestAnswer = evenEmpty(shape({ status: or(text, "") }));
/**
 * The mode is read with the field of the user settings, so both places accept the same values.
 */
const alertAnswer = evenEmpty(shape({ mode: userSettings.fields.onlineAlertsMode }));

export const friendsHandlers: HostSide<typeof friends> = {
  list: () => readAs(friendLists, request("GET", "/friends")),
  // The check comes before the encoding, so the 32 characters are counted as typed: "ë" is one,
  // though it is sent as "%C3%AB".
  search: (query) =>
    isShortText(query, 32)
      ? field(
          "results",
          ifList(listOf(personResult)),
          request("GET", `/users/search?q=${percentEncode(query)}`),
        )
      : REFUSED,

  // The username travels in the body and needs no encoding, unlike the query of a search.
  sendRequest: (username) =>
    isShortText(username, 40)
      ? readAs(requestAnswer, request("POST", "/friends/requests", { username }))
      : REFUSED,
  accept: (id) =>
    isUserId(id) ? done(request("POST", `/friends/requests/${id}/accept`)) : REFUSED,
  removeRequest: (id) =>
    isUserId(id) ? done(request("DELETE", `/friends/requests/${id}`)) : REFUSED,
  // Ids go into the path as they are, so `isUserId` is what keeps a request on its route: "link"
  // would otherwise give `DELETE /friends/link`.
  remove: (id) => (isUserId(id) ? done(request("DELETE", `/friends/${id}`)) : REFUSED),
  block: (id) => (isUserId(id) ? done(request("POST", `/blocks/${id}`)) : REFUSED),
  unblock: (id) => (isUserId(id) ? done(request("DELETE", `/blocks/${id}`)) : REFUSED),
  // `on` has to be a real boolean. A missing one is refused rather than taken as off.
  setOnlineAlert: (id, on) =>
    isUserId(id) && isBoolean(on)
      ? readAs(alertAnswer, request("PUT", `/friends/${id}/online-alert`, { on }))
      : REFUSED,

  invite: (email) =>
    isShortText(email, 320) ? done(request("POST", "/friends/invite", { email })) : REFUSED,
  myLink: () => readAs(friendLink, request("GET", "/friends/link")),
  // The answer has the same shape as that of `myLink`, so a page can show the new link without
  // asking again.
  resetLink: () => readAs(friendLink, request("POST", "/friends/link/reset", {})),
  // The code is placed in the path without encoding, so `isLinkCode` has to pass before the path
  // is built.
  previewLink: (code) =>
    isLinkCode(code) ? readAs(friendLinkPreview, request("GET", `/friends/link/${code}`)) : REFUSED,
  acceptLink: (code) =>
    isLinkCode(code) ? done(request("POST", `/friends/link/${code}/accept`, {})) : REFUSED,
};
