// What the viewer pages through, and what it says of each photo.
import type { Attachment } from "../../../bridge/records/Attachment";
import type { Message } from "../../../bridge/records/Message";
import { DAY_MS } from "../../foundation/time/zones";
import { kindOf } from "../attachments/layout";

export interface ViewerPhoto {
  photo: Attachment;
  /** Null while the message is not among those that are loaded. */
  message: Pick<Message, "id" | "senderId" | "createdAt"> | null;
}

const WEEKDAYS = ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"];
const MONTHS = "Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec".split(" ");

const photosOf = ({ deleted, attachments }: Message) =>
  deleted ? [] : attachments.filter((attachment) => kindOf(attachment) === "photo");

export const hasPhotos = (message: Message) => photosOf(message).length > 0;

/** Of a list that has the oldest message first. */
export const viewerPhotos = (messages: readonly Message[]): ViewerPhoto[] =>
  messages.flatMap((message) => photosOf(message).map((photo) => ({ photo, message })));

function clock(time: Date): string {
  const hours = time.getHours();
  const minutes = String(time.getMinutes()).padStart(2, "0");
  return `${hours % 12 || 12}:${minutes} ${hours < 12 ? "AM" : "PM"}`;
}

const midnight = (time: Date) => new Date(time).setHours(0, 0, 0, 0);

/** Empty for a time that can't be read. */
function photoWhen(iso: string, now = new Date()): string {
  const time = new Date(iso);
  if (Number.isNaN(time.getTime())) return "";
  // A day on which the clocks change has 23 or 25 hours.
  const daysAgo = Math.round((midnight(now) - midnight(time)) / DAY_MS);
  if (daysAgo === 0) return `Today ${clock(time)}`;
  if (daysAgo === 1) return `Yesterday ${clock(time)}`;
  if (daysAgo > 1 && daysAgo < 7) return `${WEEKDAYS[time.getDay()]} ${clock(time)}`;
  const year = time.getFullYear();
  const day = `${MONTHS[time.getMonth()]} ${time.getDate()}`;
  return `${day}, ${year === now.getFullYear() ? "" : `${year}, `}${clock(time)}`;
}

export const photoSubtitle = (iso: string, chatName: string | null, now?: Date) =>
  photoWhen(iso, now) + (chatName === null ? "" : ` · in ${chatName}`);
