// What keys and webhooks are described with. The stand-in server reads it too.

/** Of a key and of a webhook. */
export const INTEGRATION_NAME_MAX = 40;

/** What a key may do. */
export const INTEGRATION_SCOPES = [
  {
    id: "members:read",
    name: "Read members & roles",
    what: "Look up who is in the constellation and their roles. Never emails, friends or messages.",
  },
  {
    id: "link",
    name: "Link game accounts",
    what: "Give players a one-time code to link their Nimbro account to your server.",
  },
  {
    id: "messages:write",
    name: "Post in nebulas you pick",
    what: "Send messages (with buttons) into the nebulas you pick.",
  },
  {
    id: "roles:write",
    name: "Give and take roles",
    what: "Only roles below its own, like a person with Manage roles.",
  },
  {
    id: "commands",
    name: "Slash commands",
    what: "Add commands like /whitelist that members can use in the message box.",
  },
  {
    id: "messages:read",
    name: "Read messages in nebulas you pick",
    what: "Only for bridges (like Discord). Members of those nebulas see a notice.",
  },
] as const;

/** When a new key stops working. */
export const API_KEY_LIFETIMES = [
  { id: "never", label: "Never (until you reset it)", days: null },
  { id: "30d", label: "In 30 days", days: 30 },
  { id: "90d", label: "In 90 days", days: 90 },
  { id: "1y", label: "In a year", days: 365 },
] as const;
export type ApiKeyLifetime = (typeof API_KEY_LIFETIMES)[number]["id"];

/** One that this version does not know shows as it is. */
export const scopeName = (id: string): string =>
  INTEGRATION_SCOPES.find((scope) => scope.id === id)?.name ?? id;

export const apiKeyShown = (prefix: string): string => `${prefix}••••••••`;

/** What an outside server can be told of. */
export const WEBHOOK_EVENTS = [
  { id: "member.joined", label: "Member joined" },
  { id: "member.left", label: "Member left (or was removed)" },
  { id: "member.roles", label: "Someone's roles changed" },
] as const;
export type WebhookEvent = (typeof WEBHOOK_EVENTS)[number]["id"];

export const WEBHOOK_URL_MAX = 500;
