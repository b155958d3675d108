import { amount, id, nullable, shape } from "../../shape";

export const CAMPFIRE_EVENT_NAMES = [
  "campfire:opened",
  "campfire:closed",
  "campfire:state",
  "campfire:token",
  "campfire:scene",
  "campfire:fog",
  "campfire:roll",
  "campfire:pending",
  "campfire:hit",
  "campfire:combat",
  "campfire:character",
  "campfire:handout",
  "campfire:music",
  "campfire:ping",
  "campfire:presence",
  "campfire:members",
  "campfire:hub",
  "campfire:live",
  "campfire:view",
  "campfire:sound",
  "campfire:whisper",
  "campfire:notice",
  "campfire:removed",
] as const;
export type CampfireEventName = (typeof CAMPFIRE_EVENT_NAMES)[number];

/** The host vouches for the two named fields only; the table checks the rest. */
export interface CampfireEventData {
  campaignId: string;
  /** The table applies events strictly in this order. */
  seq: number;
  [field: string]: unknown;
}

/** The longest that a request may be, in characters of JSON. A map goes whole in each save. */
export const CAMPFIRE_BODY_MAX = 520_000;

export type CampfireUploadKind = "map" | "token" | "portrait" | "handout" | "audio";

/** A file that the server has stored for a campaign. */
export interface CampfireFile {
  id: string;
  /** Of a picture, in pixels. */
  width?: number | null;
  height?: number | null;
}

export const campfireFile = shape<CampfireFile>({
  id,
  width: nullable(amount),
  height: nullable(amount),
});
