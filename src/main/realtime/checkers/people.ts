import { isOneOf, isShortText, isText, isTextLike } from "../../../../bridge/checks";
import {
  CHANNEL_PAGES,
  type FriendLiveStream,
  STREAM_SOURCES,
  type StreamSource,
} from "../../../../bridge/records/FriendLiveStream";
import { type GameActivity, PRESENCE_STATUSES } from "../../../../bridge/records/Presence";
import { cleanUser } from "../../server/cleanUser";
import type { Checker, Checkers } from "./checker";
import { fieldsOf, isId, isString, LONGEST_TIME, text, textOrNull } from "./fields";

const HEADER_VERSION = /^[\w-]{1,40}$/;

function cleanActivity(value: unknown): GameActivity | null {
  const { name, since } = fieldsOf(value);
  return isShortText(name, 64) && isText(since, LONGEST_TIME) ? { name, since } : null;
}

function cleanStream(
  value: unknown,
  userId: string,
  source: StreamSource,
): FriendLiveStream | null {
  const { url, title, game, startedAt } = fieldsOf(value);
  // Pages open this address, so it has to be a channel's page and nothing more.
  if (!isTextLike(url, CHANNEL_PAGES[source])) return null;
  return {
    userId,
    source,
    title: text(title, 140),
    game: textOrNull(game, 80),
    url,
    startedAt: text(startedAt, LONGEST_TIME),
  };
}

const aboutFriend =
  (type: "friend:online" | "friend:joined" | "friend:linked"): Checker =>
  (payload) => {
    const user = cleanUser(payload.user);
    return user && { type, user };
  };

export const peopleCheckers: Checkers = {
  "friends:changed": () => ({ type: "friends:changed" }),
  "account:changed": () => ({ type: "account:changed" }),
  "social:changed": () => ({ type: "social:changed" }),
  "connections:changed": () => ({ type: "connections:changed" }),
  "games:changed": () => ({ type: "games:changed" }),

  "friend:online": aboutFriend("friend:online"),
  "friend:joined": aboutFriend("friend:joined"),
  "friend:linked": aboutFriend("friend:linked"),

  "profile:changed": ({ userId }) =>
    isString(userId) ? { type: "profile:changed", userId } : null,

  "hang:ping": ({ userId, until }) =>
    isString(userId) && isString(until) ? { type: "hang:ping", userId, until } : null,

  presence({ userId, status, statusText, lastSeenAt, activity, mobile }) {
    if (!isString(userId) || !isOneOf(status, PRESENCE_STATUSES)) return null;
    return {
      type: "presence",
      userId,
      status,
      statusText: textOrNull(statusText),
      lastSeenAt: textOrNull(lastSeenAt),
      activity: cleanActivity(activity),
      mobile: mobile === true,
    };
  },

  "friend:live"({ userId, source, live, alert, showLive, headerVersion }) {
    if (!isId(userId) || !isOneOf(source, STREAM_SOURCES)) return null;
    const stream = cleanStream(live, userId, source);
    return {
      type: "friend:live",
      userId,
      source,
      live: stream,
      alert: alert === true && stream !== null,
      showLive: showLive !== false,
      headerVersion: isTextLike(headerVersion, HEADER_VERSION) ? headerVersion : null,
    };
  },
};
