// The fields in which an event is planned or changed.
import type { CommunityEvent } from "../../../../bridge/records/constellations/CommunityEvent";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { localInputValue, timeOfInput } from "../../../foundation/time/inputs";
import { DAY_MS, HOUR_MS, localTimeZone } from "../../../foundation/time/zones";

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

const startFields = (start: Date) => {
  const [day = "", time = ""] = localInputValue(start).split("T");
  return { day, time };
};

/** Of a new event, in the nebula that is open. */
export const newFields = (openId: string | undefined, voices: readonly Nebula[]): PlanFields => ({
  title: "",
  description: "",
  ...startFields(usualStart()),
  hours: USUAL_HOURS,
  nebulaId: openId ?? "",
  voiceNebulaId: voices[0]?.id ?? "",
});

export const fieldsOf = (event: CommunityEvent): PlanFields => ({
  title: event.title,
  description: event.description ?? "",
  ...startFields(new Date(event.startsAt)),
  hours: lengthOf(event),
  nebulaId: event.nebulaId,
  voiceNebulaId: event.voiceNebulaId ?? "",
});

/** What the server takes. Null where day and time are none. */
export function valuesOf(fields: PlanFields, event: CommunityEvent | null) {
  const { title, description, day, time, hours, voiceNebulaId } = fields;
  const typed = `${day}T${time}`;
  const known = event && new Date(event.startsAt);
  // In the hour that the clocks repeat, the same words stand for two times.
  const start = known && localInputValue(known) === typed ? known : timeOfInput(typed);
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
