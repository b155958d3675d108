/*
 * Turns the pages' profile calls into requests to the server and reads the answers back into
 * checked records. Arguments are judged first, and a bad one gives REFUSED without a request.
 * Pictures go through putPicture, which is handed the data and type as they came. Calls whose
 * answer holds nothing to read end in done.
 */
import { readAs } from "../../../bridge/answers";
import {
  hasOnlyFields,
  isNumberIn,
  isOneOf,
  isRecord,
  isText,
  isTextOrNull,
  isUserId,
} from "../../../bridge/checks";
import type { profile } from "../../../bridge/groups/profile";
import { REFUSED } from "../../../bridge/records/ApiResult";
import {
  mutuals,
  PREVIEW_CHOICES,
  type ProfileChanges,
  profileActivity,
  profile as wholeProfile,
} from "../../../bridge/records/Profile";
import { evenEmpty, id, orNull, shape } from "../../../bridge/shape";
import { jsonWithin } from "../basics/json";
import { done } from "../server/answers";
import { withQuery } from "../server/query";
import { request } from "../server/request";
import type { HostSide } from "./frame";
import { putPicture } from "./uploads";

const TILES_MAX = 6;
const BOARD_JSON_MAX = 8000;

/**
 * Both limits apply: six small tiles pass, but a single tile whose JSON goes past the maximum
 * fails. jsonWithin also gives null for a value that can't be written as JSON.
 */
const isBoard = (value: unknown) =>
  Array.isArray(value) && value.length <= TILES_MAX && jsonWithin(value, BOARD_JSON_MAX) !== null;

/** What the tiles and the privacy choices hold is for the server to judge. */
const isProfileChanges = (value: unknown): value is ProfileChanges =>
  hasOnlyFields(value, {
    // The name may be empty but not null, unlike the bio and the pronouns.
    displayName: (name) => isText(name, 64),
    bio: (bio) => isTextOrNull(bio, 380),
    pronouns: (pronouns) => isTextOrNull(pronouns, 80),
    board: isBoard,
    // Only the number of choices is limited here; their names and values pass unchecked.
    privacy: (privacy) => isRecord(privacy) && Object.keys(privacy).length <= 3,
    headerFocus: (focus) => isNumberIn(focus, 0, 100),
  });

/**
 * Null and undefined both mean that no preview was chosen, and the query then has no "as".
 */
const isPreviewChoice = (value: unknown) => isOneOf(value, [...PREVIEW_CHOICES, null, undefined]);

const photoAnswer = evenEmpty(shape({ avatarVersion: orNull(id) }));

export const profileHandlers: HostSide<typeof profile> = {
  getMine: (as) =>
    isPreviewChoice(as)
      ? readAs(wholeProfile, request("GET", withQuery("/users/me/profile", { as })))
      : REFUSED,
  // An empty change is refused, as is one with an unknown key. The answer may be null, so a page
  // can't count on getting the profile back.
  update: (changes) =>
    isProfileChanges(changes)
      ? readAs(orNull(wholeProfile), request("PATCH", "/users/me/profile", changes))
      : REFUSED,
  setPhoto: (data, type) => readAs(photoAnswer, putPicture("/users/me/avatar", data, type)),
  removePhoto: () => done(request("DELETE", "/users/me/avatar")),
  // The text is the reason given when the picture's size is wrong.
  setHeader: (data, type) =>
    done(putPicture("/users/me/header", data, type, "Pictures can be up to 8 MB.")),
  removeHeader: () => done(request("DELETE", "/users/me/header")),

  // The id becomes part of the path, so it has to be checked: "me" would otherwise lead to the
  // user's own profile.
  get: (id) =>
    isUserId(id) ? readAs(wholeProfile, request("GET", `/users/${id}/profile`)) : REFUSED,
  mutuals: (id) =>
    isUserId(id) ? readAs(mutuals, request("GET", `/users/${id}/mutuals`)) : REFUSED,
  activity: (id, as) =>
    isUserId(id) && isPreviewChoice(as)
      ? readAs(profileActivity, request("GET", withQuery(`/users/${id}/activity`, { as })))
      : REFUSED,
  // Null is a valid nickname and is sent as such, but a missing one is refused.
  setNickname: (id, nickname) =>
    isUserId(id) && isTextOrNull(nickname, 200)
      ? done(request("PUT", `/users/${id}/nickname`, { nickname }))
      : REFUSED,
};
