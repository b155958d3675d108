/*
 * Creates, orders, changes and removes the roles of a constellation. The field checks for name,
 * color and permissions are shared: creating needs all three, while changing wraps them in
 * `optional`. After a change, the handlers answer with the constellation as it then is.
 */
import { ROLE_COLOR_CHOICES, ROLE_NAME_MAX } from "../../../../pages/constellations/basics/choices";
import { flag, id, listOf, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import {
  changeRole,
  createRole,
  orderRoles,
  removeRole,
} from "../../world/constellations/roleChanges";
import { invalid } from "../../world/refusal";
import { asItIs, onConstellation } from "./constellation";

const PERMISSION_MAX = 40;

const name = text(ROLE_NAME_MAX);
/**
 * The choices are objects, so their ids are taken out to be the accepted values.
 */
const color = oneOf(...ROLE_COLOR_CHOICES.map((each) => each.id));
const permissions = listOf(text(PERMISSION_MAX));

/** The roles of a constellation. */
export const roles: Route[] = [
  form("POST /constellations/:id/roles", { name, color, permissions }, (call) => {
    createRole(...onConstellation(call), call.body);
    return asItIs(call);
  }),
  form("PUT /constellations/:id/roles/order", { ids: listOf(id) }, (call) => {
    orderRoles(...onConstellation(call), call.body.ids);
    return asItIs(call);
  }),
  form(
    "PATCH /constellations/:id/roles/:roleId",
    {
      name: optional(name),
      color: optional(color),
      selfAssign: optional(flag),
      mentionable: optional(flag),
      permissions: optional(permissions),
    },
    (call) => {
      const { params, body } = call;
      // The fields are all optional, so the form alone would let through none or several. `{
      // mentionable: false }` has one key and passes, since keys are counted and not values; `{}`
      // and a body with both name and color are refused before anything changes.
      if (Object.keys(body).length !== 1) throw invalid("One thing at a time.");
      changeRole(...onConstellation(call), params.roleId, body);
      return asItIs(call);
    },
  ),
  api("DELETE /constellations/:id/roles/:roleId", (call) => {
    removeRole(...onConstellation(call), call.params.roleId);
    return asItIs(call);
  }),
];
