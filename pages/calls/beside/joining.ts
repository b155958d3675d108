// What the bar over a group's messages says of the call that runs there without me.
import type { Call } from "../../../bridge/records/Call";
import type { Conversation } from "../../../bridge/records/Conversation";
import { firstName } from "../../people/basics/names";
import type { CallState } from "../basics/records";
import { memberState } from "../basics/rules";

const NAMES_MAX = 3;

/** Nothing for a call that I am in, be it on another device, or that rings for me. */
export function callToJoin(
  { active, current }: Pick<CallState, "active" | "current">,
  { id, kind }: Conversation,
  meId: string,
): Call | undefined {
  const call = active.get(id);
  if (!call || kind !== "group") return undefined;
  if (current && (current.conversationId === id || current.call?.id === call.id)) return undefined;
  return memberState(call, meId) === "out" ? call : undefined;
}

export const joinedIn = (call: Call, { members }: Conversation) =>
  members.filter(({ id }) => memberState(call, id) === "joined");

export function joinedNames(call: Call, group: Conversation): string {
  const names = joinedIn(call, group).map(firstName);
  if (names.length === 0) return "Starting…";
  const more = names.length - NAMES_MAX;
  return names.slice(0, NAMES_MAX).join(", ") + (more > 0 ? ` and ${more} more` : "");
}

/** Everybody's whole name, line by line. */
export function whoIsThere(call: Call, group: Conversation): string {
  const listed = (people: Conversation["members"]) =>
    people.map(({ displayName }) => displayName).join(", ");
  const joined = listed(joinedIn(call, group));
  const rung = listed(group.members.filter(({ id }) => memberState(call, id) === "ringing"));
  return `In the call: ${joined || "Starting…"}${rung && `\nRinging: ${rung}`}`;
}
