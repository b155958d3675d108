// The line that tells what happened in a chat: who joined, who called, what was renamed.
import type { SystemEvent } from "../../../bridge/records/SystemEvent";
import { listNames } from "./titles";

export type EventOf<Type extends SystemEvent["type"]> = Extract<SystemEvent, { type: Type }>;
type NameOf = (userId: string) => string;

const ADDED_NAMES_MAX = 4;
const MILESTONE_NAME_MAX = 60;

export function eventText(
  event: SystemEvent,
  actorId: string,
  meId: string,
  nameOf: NameOf,
): string {
  const actor = actorId === meId ? "You" : nameOf(actorId);
  const person = (id: string) => (id === meId ? "you" : nameOf(id));
  const people = (ids: string[]) => listNames(ids.map(person), ADDED_NAMES_MAX);

  switch (event.type) {
    case "created":
      return `${actor} started the group${event.name ? ` “${event.name}”` : ""}`;
    case "renamed":
      return event.name
        ? `${actor} named the group “${event.name}”`
        : `${actor} removed the group name`;
    case "added":
      return `${actor} added ${people(event.userIds)}`;
    case "removed":
      return `${actor} removed ${person(event.userId)}`;
    case "left":
      return `${actor} left the group`;
    case "call":
      return callLine(event, actorId, meId, nameOf);
    case "photo":
      return `${actor} ${event.removed ? "removed" : "changed"} the group photo`;
    case "watch":
      return `${actor} started watching “${event.title}” together`;
    case "callAdd": {
      const line = `${actor} added ${people(event.userIds)} to the call`;
      return event.movedTo ? `${line}. It carries on in a new group.` : line;
    }
    case "cxJoined":
      return `${actor} joined ${event.name}${actorId === meId ? "" : ". Say hi!"}`;
    case "cxMilestone":
      return milestoneText(event);
    default:
      return "";
  }
}

export function callLine(
  { status, video, durationSec }: EventOf<"call">,
  callerId: string,
  meId: string,
  nameOf: NameOf,
): string {
  const mine = callerId === meId;
  const caller = mine ? "You" : nameOf(callerId);
  const title = video ? "Video call" : "Voice call";
  const kind = title.toLowerCase();

  switch (status) {
    case "ringing":
    case "ongoing":
      return `${caller} started a ${kind}`;
    case "ended":
      return durationSec === null ? title : `${title} · ${roughDuration(durationSec)}`;
    case "missed":
    case "declined":
      return mine ? `Your ${kind} wasn't answered` : `You ${status} a ${kind} from ${caller}`;
    default:
      return "";
  }
}

/** "45 sec", "2 min", "1 hr 30 min". */
export function roughDuration(seconds: number): string {
  if (seconds < 60) return `${Math.max(1, seconds)} sec`;
  const minutes = Math.round(seconds / 60);
  if (minutes < 60) return `${minutes} min`;
  const hours = `${Math.floor(minutes / 60)} hr`;
  return minutes % 60 === 0 ? hours : `${hours} ${minutes % 60} min`;
}

export function milestoneText({ name, years, members = 0 }: EventOf<"cxMilestone">): string {
  const shortName = name.slice(0, MILESTONE_NAME_MAX);
  return years
    ? `🎂 ${shortName} turns ${years} today!`
    : `🎉 ${shortName} just reached ${members} members!`;
}
