// What the page says of webhooks.
import type {
  OutgoingWebhook,
  Webhook,
} from "../../../../bridge/records/constellations/Integrations";
import { agoOrDate } from "../../basics/ago";
import { WEBHOOK_EVENTS } from "../basics/words";

/** Inside a line, where a date has small letters too. */
const since = (time: string | null, now: number) =>
  time ? agoOrDate(time, now).toLowerCase() : "";

/** One that this version does not know shows as it is. */
const eventName = (id: string): string =>
  WEBHOOK_EVENTS.find((event) => event.id === id)?.label ?? id;

/** How the last delivery went, and whether that is good or bad. */
function stateOf(hook: OutgoingWebhook, now: number): [text: string, tone?: "good" | "bad"] {
  const { disabled, failures, lastStatus, lastUsedAt } = hook;
  if (disabled) return [`switched off after ${failures} failures`, "bad"];
  if (lastStatus === null) return ["nothing sent yet"];
  if (lastStatus >= 200 && lastStatus < 300) return [`delivered ${since(lastUsedAt, now)}`, "good"];
  return [`last try failed (${lastStatus || "no answer"})`, "bad"];
}

/** What a webhook does, and after it how that goes. */
export function lineOf(hook: Webhook, now: number): [line: string, ...ReturnType<typeof stateOf>] {
  if (hook.kind === "outgoing") {
    const events = hook.events.map(eventName).join(", ");
    return [`${events} · signed (Nimbro-Signature) · `, ...stateOf(hook, now)];
  }
  const { name, lastUsedAt } = hook;
  return [
    `Posts as ${name} · `,
    lastUsedAt ? `last post ${since(lastUsedAt, now)}` : "no posts yet",
  ];
}

/** By the kind of the webhook. */
export const WORDS = {
  incoming: {
    kind: "INCOMING · POSTS INTO A NEBULA",
    make: {
      title: "New incoming webhook",
      about:
        "A secret address your server can post to. Messages show up in the nebula you pick, as their own bot.",
      name: "Posts as",
      example: "Cozy RP Server",
    },
    made: {
      title: "Copy the webhook address now",
      what: 'Anyone with this address can post in that nebula, so keep it private. POST { "text": "…" } to it.',
    },
    renew: {
      action: "New address",
      title: "New address for",
      text: "The old address stops working straight away.",
      done: "Copy the new address now",
    },
    remove: "Its address stops working. Messages it posted stay.",
  },
  outgoing: {
    kind: "OUTGOING · TELLS YOUR SERVER",
    make: {
      title: "New outgoing webhook",
      about:
        "Nimbro tells your server when these things happen. Never message contents, only who and their roles.",
      name: "Name",
      example: "Game server events",
    },
    made: {
      title: "Copy the signing secret now",
      what: "Your server uses it to check that deliveries really come from Nimbro (the Nimbro-Signature header).",
    },
    renew: {
      action: "New secret",
      title: "New signing secret for",
      text: "Your server needs the new secret to check deliveries.",
      done: "Copy the new secret now",
    },
    remove: "Nimbro stops sending events to it.",
  },
};
