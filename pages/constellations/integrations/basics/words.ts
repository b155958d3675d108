// What keys and webhooks have in common. The stand-in server reads it too.

/** What an outside server can be told of. */
export const WEBHOOK_EVENTS = [
  { id: "member.joined", label: "Member joined" },
  { id: "member.left", label: "Member left (or was removed)" },
  { id: "member.roles", label: "Someone's roles changed" },
] as const;
export type WebhookEvent = (typeof WEBHOOK_EVENTS)[number]["id"];

export const WEBHOOK_URL_MAX = 500;

/** Of a key and of a webhook. */
export const INTEGRATION_NAME_MAX = 40;
