// What the page asks of the server about keys, webhooks and the bots behind them. None of it throws.
import {
  type ApiKey,
  apiKey,
  botCommand,
  type IncomingWebhook,
  integrationActivity,
  type OutgoingWebhook,
  webhook,
} from "../../../../bridge/records/constellations/Integrations";
import {
  count,
  evenEmpty,
  flag,
  listOf,
  nothing,
  optional,
  or,
  shape,
  text,
  wholeText,
} from "../../../../bridge/shape";
import { ask, queryOf } from "../../basics/request";
import type { ApiKeyLifetime } from "./words";

/**
 * What can be set both when a key is made and later. The lifetime is left out because only
 * `makeKey` takes it.
 */
export type KeyFields = Pick<
  ApiKey,
  "name" | "roleId" | "scopes" | "postNebulaIds" | "readNebulaIds" | "allowedIps"
>;
/**
 * The role's type is borrowed from `ApiKey`, so a webhook's role and a key's role are typed alike.
 */
type IncomingFields = Pick<IncomingWebhook, "name" | "nebulaId"> & Pick<ApiKey, "roleId">;
type OutgoingFields = Pick<OutgoingWebhook, "name" | "url" | "events">;

const lists = shape({ keys: listOf(apiKey), hooks: listOf(webhook) });
const log = shape({ items: listOf(integrationActivity) });
const commands = shape({ commands: listOf(botCommand) });
/**
 * The secret must be there for the answer to count, as it is told only once. `makeOutgoing` reads
 * its answer with this shape as well.
 */
const madeKey = shape({ secret: wholeText });
const madeAddress = shape({ url: wholeText });
/**
 * One shape for both kinds of webhook: each field is optional, so whoever calls `resetHook` has to
 * look which of the two came.
 */
const madeHook = evenEmpty(shape({ url: optional(wholeText), secret: optional(wholeText) }));
/**
 * `ok` falls back to false, so a delivery counts as done only when the answer says so. `delivered`
 * below follows the same rule.
 */
const delivery = evenEmpty(shape({ ok: or(flag, false), status: count }));
const press = evenEmpty(shape({ delivered: or(flag, false), message: optional(text) }));

/**
 * The paths build on each other: `keyPath("pond", "k1")` gives "/pond/integrations/keys/k1", and a
 * reset adds "/reset" to that.
 */
const pathOf = (id: string) => `/${id}/integrations`;
const keyPath = (id: string, keyId: string) => `${pathOf(id)}/keys/${keyId}`;
const hookPath = (id: string, hookId: string) => `${pathOf(id)}/hooks/${hookId}`;

/** A `password` is that of my account, typed for this one change. */
export const integrations = {
  load: (id: string) => ask(lists, "GET", pathOf(id)),
  /** The newest first. `before` is the time of the last one that is known. */
  activity: (id: string, before: string | null = null) =>
    ask(log, "GET", `${pathOf(id)}/activity${queryOf({ before })}`),

  makeKey: (id: string, fields: KeyFields & { lifetime: ApiKeyLifetime }, password: string) =>
    ask(madeKey, "POST", `${pathOf(id)}/keys`, { ...fields, password }),
  // The password is spread in last and travels in the body, never in the path.
  changeKey: (id: string, keyId: string, fields: KeyFields, password: string) =>
    ask(nothing, "PATCH", keyPath(id, keyId), { ...fields, password }),
  resetKey: (id: string, keyId: string, password: string) =>
    ask(madeKey, "POST", `${keyPath(id, keyId)}/reset`, { password }),
  deleteKey: (id: string, keyId: string) => ask(nothing, "DELETE", keyPath(id, keyId)),

  makeIncoming: (id: string, fields: IncomingFields, password: string) =>
    ask(madeAddress, "POST", `${pathOf(id)}/hooks`, { kind: "incoming", ...fields, password }),
  // Answers a secret, where `makeIncoming` answers an address, so the two are read with different
  // shapes although they share a path.
  makeOutgoing: (id: string, fields: OutgoingFields, password: string) =>
    ask(madeKey, "POST", `${pathOf(id)}/hooks`, { kind: "outgoing", ...fields, password }),
  // The type allows only `enabled: true`: a webhook can be turned on again from here, but not off.
  changeHook: (id: string, hookId: string, changes: { enabled: true }, password: string) =>
    ask(nothing, "PATCH", hookPath(id, hookId), { ...changes, password }),
  /** Answers a new address or a new secret, after its kind. */
  resetHook: (id: string, hookId: string, password: string) =>
    ask(madeHook, "POST", `${hookPath(id, hookId)}/reset`, { password }),
  testHook: (id: string, hookId: string) => ask(delivery, "POST", `${hookPath(id, hookId)}/test`),
  deleteHook: (id: string, hookId: string) => ask(nothing, "DELETE", hookPath(id, hookId)),

  // The commands and buttons below lie directly under the constellation, not under its
  // integrations, so `pathOf` does not fit them.
  commands: (id: string) => ask(commands, "GET", `/${id}/commands`),
  /** `input` is all that was typed. */
  runCommand: (id: string, nebulaId: string, input: string) =>
    ask(press, "POST", `/${id}/commands/run`, { nebulaId, input }),
  // Read with the same shape as `runCommand`: whether it was delivered, and perhaps a message to
  // show.
  clickButton: (id: string, messageId: string, buttonId: string) =>
    ask(press, "POST", `/${id}/messages/${messageId}/buttons/${buttonId}`),
};
