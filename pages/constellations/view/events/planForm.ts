// The fields in which an event is planned or changed.
import type { CommunityEvent } from "../../../../bridge/records/constellations/CommunityEvent";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { localInputValue, timeOfInput } from "../../../foundation/time/inputs";
import { DAY_MS, localTimeZone } from "../../../foundation/time/zones";
import { HOUR_MS } from "./phase";

const USUAL_HOURS = "3";
const LENGTHS = ["1", "2", USUAL_HOURS, "4", "6"];

export interface PlanFields {
  title: string;
  description: string;
  day: string;
  time: string;
  /** "0" where nobody knows. */
  hours: string;
  /** Where it is announced. */
  nebulaId: string;
  /** Empty for none. */
  voiceNebulaId: string;
}

/** With the length that the event has. */
export const lengthOptions = (own: string) => [
  ...[...new Set([...LENGTHS, own])]
    .filter((hours) => hours !== "0")
    .map((hours) => ({ value: hours, label: hours === "1" ? "1 hour" : `${hours} hours` })),
  { value: "0", label: "Not sure" },
];

function lengthOf({ startsAt, endsAt }: CommunityEvent): string {
  if (!endsAt) return USUAL_HOURS;
  const hours = (Date.parse(endsAt) - Date.parse(startsAt)) / HOUR_MS;
  return String(Math.round(hours * 2) / 2);
}

/** A day from now, in the evening. */
const usualStart = () => new Date(new Date(Date.now() + DAY_MS).setHours(20, 0, 0, 0));

/** For a new event, in the nebula that is open if it can be announced there. */
export function firstFields(
  editing: CommunityEvent | null,
  { places, voices, openId }: Record<"places" | "voices", readonly Nebula[]> & { openId?: string },
): PlanFields {
  const start = editing ? new Date(editing.startsAt) : usualStart();
  const [day = "", time = ""] = localInputValue(start).split("T");
  const place = places.find(({ id }) => id === openId) ?? places[0];
  const voice = editing ? voices.find(({ id }) => id === editing.voiceNebulaId) : voices[0];
  return {
    title: editing?.title ?? "",
    description: editing?.description ?? "",
    day,
    time,
    hours: editing ? lengthOf(editing) : USUAL_HOURS,
    nebulaId: editing?.nebulaId ?? place?.id ?? "",
    voiceNebulaId: voice?.id ?? "",
  };
}

/** What the server takes. Null where day and time are none. */
export function valuesOf({ title, description, day, time, hours, voiceNebulaId }: PlanFields) {
  const start = timeOfInput(`${day}T${time}`);
  if (!start) return null;
  const length = Number(hours) * HOUR_MS;
  return {
    title: title.trim(),
    description: description.trim() || null,
    startsAt: start.toISOString(),
    endsAt: length > 0 ? new Date(start.getTime() + length).toISOString() : null,
    voiceNebulaId: voiceNebulaId || null,
    timeZone: localTimeZone() ?? null,
  };
}
