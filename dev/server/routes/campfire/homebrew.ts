/*
 * Declares the routes to list, make, change and delete a campaign's homebrew. Listing and making
 * go through campaignIn, while changing and deleting hand the bare entry id to the world
 * functions, as their paths name no campaign.
 */
import { anyRecord, flag, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import {
  changeHomebrew,
  deleteHomebrew,
  homebrewFor,
  makeHomebrew,
} from "../../world/tabletop/homebrew";
import { campaignIn } from "../lookUp";

/**
 * Making requires a name and changing wraps the same field in optional, so both keep to one limit.
 */
const name = text(100);
const kind = oneOf("item", "spell", "monster", "species", "subclass", "background", "feat");

export const homebrewRoutes: Route[] = [
  api("GET /campfire/campaigns/:id/homebrew", (call) => ({
    homebrew: homebrewFor(campaignIn(call), call.me, call.query.get("kind")),
  })),
  form(
    "POST /campfire/campaigns/:id/homebrew",
    { kind, name, shared: flag, data: anyRecord },
    (call) => makeHomebrew(call.me, campaignIn(call), call.body),
  ),
  form(
    "PATCH /campfire/homebrew/:id",
    {
      name: optional(name),
      shared: optional(flag),
      data: optional(anyRecord),
    },
    ({ world, me, params, body }) => changeHomebrew(world, me, params.id, body),
  ),
  api("DELETE /campfire/homebrew/:id", ({ world, me, params }) =>
    deleteHomebrew(world, me, params.id),
  ),
];
