// What header, banners and questions call a chat and those in it.
import type { Conversation } from "../../../bridge/records/Conversation";
import { firstName } from "../../people/basics/names";

export const kindWord = ({ kind }: Conversation) => (kind === "group" ? "group" : "chat");

export function othersStillSee({ kind, partner }: Conversation): string {
  if (kind === "group") return "Everyone in the group still sees every message.";
  return `${partner ? firstName(partner) : "Your friend"} still sees every message.`;
}
