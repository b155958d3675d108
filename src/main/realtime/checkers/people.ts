import { isRecord, isTextLike } from "../../../../bridge/checks";
import type { PeopleEvent } from "../../../../bridge/records/events/people";
import { friendLiveStream, STREAM_SOURCES } from "../../../../bridge/records/FriendLiveStream";
import { PRESENCE_STATUSES, presence } from "../../../../bridge/records/Presence";
import { namedUser } from "../../../../bridge/records/User";
import {
  anything,
  flag,
  id,
  oneOf,
  or,
  orNull,
  shape,
  UNFIT,
  when,
  wholeText,
} from "../../../../bridge/shape";
import { type Checkers, noFields } from "./checker";

const HEADER_VERSION = /^[\w-]{1,40}$/;

const aboutFriend = shape({ user: namedUser });

const sentLive = shape({
  userId: id,
  source: oneOf(...STREAM_SOURCES),
  live: anything,
  alert: or(flag, false),
  showLive: or(flag, true),
  headerVersion: orNull(when<string>((value) => isTextLike(value, HEADER_VERSION))),
});

const cleanStream = orNull(friendLiveStream);

export const peopleCheckers: Checkers<PeopleEvent> = {
  "friends:changed": noFields,
  "account:changed": noFields,
  "social:changed": noFields,
  "connections:changed": noFields,
  "games:changed": noFields,

  "friend:online": aboutFriend,
  "friend:joined": aboutFriend,
  "friend:linked": aboutFriend,

  "profile:changed": shape({ userId: wholeText }),
  "hang:ping": shape({ userId: wholeText, until: wholeText }),
  presence: shape({
    ...presence.fields,
    userId: wholeText,
    status: oneOf(...PRESENCE_STATUSES),
  }),

  "friend:live"(payload) {
    const event = sentLive(payload);
    if (event === UNFIT) return UNFIT;
    const { userId, source } = event;
    // The stream goes by the event's own friend and site.
    const live = isRecord(event.live) ? cleanStream({ ...event.live, userId, source }) : null;
    return { ...event, live, alert: event.alert && live !== null };
  },
};
