// How a constellation is connected to bots and outside servers. No secret is part of any record.
import {
  amount,
  anyOf,
  count,
  flag,
  id,
  listOf,
  oneOf,
  or,
  orNull,
  shape,
  text,
  time,
  timeOrLongAgo,
  wholeText,
} from "../../shape";

/** It stands for a bot, which may do what its scopes say. */
export interface ApiKey {
  id: string;
  /** That of its bot. */
  name: string;
  roleId: string | null;
  /** How it begins, which may be shown. */
  prefix: string;
  scopes: string[];
  /** Where the bot may write, and read, with the scopes for that. */
  postNebulaIds: string[];
  readNebulaIds: string[];
  /** From where it works; none means from anywhere. */
  allowedIps: string[];
  createdBy: { displayName: string } | null;
  createdAt: string;
  lastUsedAt: string | null;
  expiresAt: string | null;
}

/** An outside server writes to its address, and the words show up in a nebula. */
export interface IncomingWebhook {
  id: string;
  kind: "incoming";
  /** It writes under it. */
  name: string;
  nebulaId: string | null;
  lastUsedAt: string | null;
}

/** An outside server is told there of what happens. */
export interface OutgoingWebhook {
  id: string;
  kind: "outgoing";
  name: string;
  url: string;
  events: string[];
  /** Switched off, after so many failures. */
  disabled: boolean;
  failures: number;
  /** What the other side answered last: null before the first time, 0 for no answer. */
  lastStatus: number | null;
  lastUsedAt: string | null;
}

export type Webhook = IncomingWebhook | OutgoingWebhook;

/** Something that was done by a key or webhook. */
export interface IntegrationActivity {
  id: string;
  at: string;
  text: string;
  /** Where it came from. */
  from: string;
}

export interface BotCommand {
  /** Without the slash. */
  name: string;
  description: string;
  bot: { displayName: string };
}

const ids = listOf(id);
const named = shape({ displayName: text });

export const apiKey = shape<ApiKey>({
  id,
  name: or(text, ""),
  roleId: orNull(id),
  prefix: or(text, ""),
  scopes: listOf(text),
  postNebulaIds: ids,
  readNebulaIds: ids,
  allowedIps: listOf(text),
  createdBy: orNull(named),
  createdAt: timeOrLongAgo,
  lastUsedAt: orNull(time),
  expiresAt: orNull(time),
});

export const webhook = anyOf(
  shape<IncomingWebhook>({
    id,
    kind: oneOf("incoming"),
    name: or(text, ""),
    nebulaId: orNull(id),
    lastUsedAt: orNull(time),
  }),
  shape<OutgoingWebhook>({
    id,
    kind: oneOf("outgoing"),
    name: or(text, ""),
    url: or(wholeText, ""),
    events: listOf(text),
    disabled: or(flag, false),
    failures: count,
    lastStatus: orNull(amount),
    lastUsedAt: orNull(time),
  }),
);

export const integrationActivity = shape<IntegrationActivity>({
  id,
  at: time,
  text: or(text, ""),
  from: or(text, ""),
});

export const botCommand = shape<BotCommand>({
  name: text,
  description: or(text, ""),
  bot: or(named, { displayName: "" }),
});
