// How a person's presence reads, the same on every screen.
import type { Message } from "../../../bridge/records/Message";
import type { OwnStatus } from "../../../bridge/records/MyStatus";
import type { GameActivity, Presence, PresenceStatus } from "../../../bridge/records/Presence";
import { playedFor, timeAgo } from "./timeTexts";

type Maybe<Value> = Value | null | undefined;
type Whereabouts = Pick<Presence, "status" | "mobile">;

const MESSAGES_LOOKED_AT = 200;

export const STATUS_LABEL: Record<PresenceStatus | OwnStatus, string> = {
  online: "Online",
  away: "Away",
  dnd: "Do not disturb",
  offline: "Offline",
  invisible: "Invisible",
};

/** The dot that others see for one's own choice. */
export const dotFor = (choice: OwnStatus): PresenceStatus =>
  choice === "invisible" ? "offline" : choice;

export const onMobile = (presence: Maybe<Whereabouts>): boolean =>
  presence?.mobile === true && presence.status !== "offline";

export function mobileLabel(presence: Maybe<Whereabouts>): string | null {
  if (!presence || !onMobile(presence)) return null;
  const { status } = presence;
  return status === "online" ? "Active on mobile" : `${STATUS_LABEL[status]} · on mobile`;
}

export const activityOf = (presence: Maybe<Presence>): GameActivity | null =>
  presence && presence.status !== "offline" ? presence.activity : null;

export const activityLine = (activity: GameActivity, now = Date.now()) =>
  `Playing ${activity.name} · ${playedFor(activity, now)}`;

/** For lists and cards: the one thing most worth knowing. */
export function presenceLine(presence: Maybe<Presence>, now = Date.now()): string {
  if (!presence) return "";
  const { status, statusText, lastSeenAt, activity } = presence;
  if (status === "offline") {
    // The server's clock may be ahead of this one.
    const seen = lastSeenAt && timeAgo(lastSeenAt, Math.max(now, Date.parse(lastSeenAt)));
    return seen ? `Last seen ${seen}` : STATUS_LABEL.offline;
  }
  if (activity) return `Playing ${activity.name}`;
  return statusText || (status === "online" && mobileLabel(presence)) || STATUS_LABEL[status];
}

/** For the header of a chat: the status, and then the game or the status text. */
export function presenceHeader(presence: Maybe<Presence>, now = Date.now()): string {
  if (!presence || presence.status === "offline") return presenceLine(presence, now);
  const label = mobileLabel(presence) ?? STATUS_LABEL[presence.status];
  const detail = presence.activity ? activityLine(presence.activity, now) : presence.statusText;
  return detail ? `${label} · ${detail}` : label;
}

/** Somebody who wrote after they were last seen was there at that time. Messages go oldest first. */
export function seenSince<Known extends Maybe<Presence>>(
  presence: Known,
  messages: Maybe<readonly Pick<Message, "senderId" | "createdAt">[]>,
  partnerId: Maybe<string>,
): Known {
  if (presence?.status !== "offline" || !presence.lastSeenAt) return presence;
  const latest = messages
    ?.slice(-MESSAGES_LOOKED_AT)
    .findLast(({ senderId }) => senderId === partnerId);
  return latest && Date.parse(latest.createdAt) > Date.parse(presence.lastSeenAt)
    ? { ...presence, lastSeenAt: latest.createdAt }
    : presence;
}
