/*
 * Makes, changes, resets and deletes the API keys of a constellation. Whatever carries a form goes
 * through confirmedOn, which checks the password before it gives the arguments for the world
 * function. Making and resetting answer with a secret; changing a key doesn't.
 */
import {
  API_KEY_LIFETIMES,
  INTEGRATION_NAME_MAX,
  INTEGRATION_SCOPES,
} from "../../../../pages/constellations/integrations/basics/words";
import { id, listOf, nullable, oneOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import {
  changeKey,
  deleteKey,
  makeKey,
  resetKey,
} from "../../world/constellations/integrations/keys";
import { onConstellation } from "./constellation";
import { CONFIRMED, confirmedOn } from "./integrations";

/**
 * Enough for the longest way to write an IPv6 address: six groups of four digits with their
 * colons, and an IPv4 tail of 15, make 30 + 15 = 45.
 */
const ADDRESS_MAX = 45;

/**
 * Shared by making and changing, with no field optional: a change sends all of them, password
 * included.
 */
const FIELDS = {
  ...CONFIRMED,
  name: text(INTEGRATION_NAME_MAX),
  roleId: nullable(id),
  scopes: listOf(oneOf(...INTEGRATION_SCOPES.map((scope) => scope.id))),
  postNebulaIds: listOf(id),
  readNebulaIds: listOf(id),
  allowedIps: listOf(text(ADDRESS_MAX)),
};
/**
 * Kept out of FIELDS because only a new key takes a lifetime; the form for changes doesn't have
 * it.
 */
const lifetime = oneOf(...API_KEY_LIFETIMES.map((each) => each.id));

/** The keys by which bots come into a constellation. */
export const keys: Route[] = [
  form("POST /constellations/:id/integrations/keys", { ...FIELDS, lifetime }, (call) => ({
    secret: makeKey(...confirmedOn(call), call.body),
  })),
  form("PATCH /constellations/:id/integrations/keys/:keyId", FIELDS, (call) =>
    changeKey(...confirmedOn(call), call.params.keyId, call.body),
  ),
  form("POST /constellations/:id/integrations/keys/:keyId/reset", CONFIRMED, (call) => ({
    secret: resetKey(...confirmedOn(call), call.params.keyId),
  })),
  api("DELETE /constellations/:id/integrations/keys/:keyId", (call) =>
    deleteKey(...onConstellation(call), call.params.keyId),
  ),
];
