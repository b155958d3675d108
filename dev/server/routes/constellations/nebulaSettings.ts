/*
 * Creates, edits and deletes the nebulas and categories of a constellation. Each handler finds
 * what it acts on within the constellation from the path, lets the world function make the change
 * and answers through asItIs, so even a deletion returns the constellation as it now is. The forms
 * check shape and length, and share their pieces through forum and gate.
 */
import { FORUM_SORTS } from "../../../../bridge/records/constellations/Forum";
import { NEBULA_KINDS } from "../../../../bridge/records/constellations/Nebula";
import {
  CLOSE_DAYS_CHOICES,
  NEBULA_TOPIC_MAX,
  STAGE_SPEAKER_CHOICES,
} from "../../../../pages/constellations/basics/choices";
import {
  FORUM_GUIDELINES_MAX,
  FORUM_TAG_NAME_MAX,
} from "../../../../pages/constellations/basics/forum/forumDraft";
import { TAG_COLOR_CHOICES } from "../../../../pages/constellations/basics/forum/tags";
import { flag, id, listOf, nullable, oneOf, optional, recordOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import {
  categoryIn,
  createCategory,
  createNebula,
  deleteCategory,
  deleteNebula,
  editCategory,
  editNebula,
} from "../../world/constellations/nebulaSettings";
import { asItIs, constellationIn, onConstellation } from "./constellation";
import { nebulaIn } from "./nebulas";

/** Longer than any that is kept: what a name becomes is told by the world. */
const rawName = text(200);
/**
 * Editing takes this as a whole: a forum that is sent needs all four fields, so the list of tags
 * comes complete each time. A tag may lack an id, but not a name, colour or staffOnly. Creating a
 * nebula borrows only the tags.
 */
const forum = {
  guidelines: nullable(text(FORUM_GUIDELINES_MAX)),
  requireTag: flag,
  sort: oneOf(...FORUM_SORTS),
  tags: listOf(
    recordOf({
      id: optional(id),
      name: text(FORUM_TAG_NAME_MAX),
      color: oneOf(...TAG_COLOR_CHOICES),
      staffOnly: flag,
    }),
  ),
};
/**
 * Who may see a nebula or a category. Both parts are optional on their own, so the form lets
 * "roles" through without any roleIds; whether they fit together is left to the world.
 */
const gate = { visibility: optional(oneOf("everyone", "roles")), roleIds: optional(listOf(id)) };

/**
 * Searches only in the constellation of the path, so the id of a category elsewhere isn't looked
 * for.
 */
const categoryFrom = (call: Call<"/constellations/:id/categories/:categoryId">) =>
  categoryIn(constellationIn(call), call.params.categoryId);

/** What a constellation's nebulas and categories are. */
export const nebulaSettings: Route[] = [
  form(
    "POST /constellations/:id/nebulas",
    {
      name: rawName,
      kind: oneOf(...NEBULA_KINDS),
      categoryId: nullable(id),
      forum: optional(recordOf({ tags: forum.tags })),
    },
    (call) => {
      // The name arrives raw, up to 200 characters, and createNebula decides what becomes of it.
      createNebula(...onConstellation(call), call.body);
      return asItIs(call);
    },
  ),
  form(
    "PATCH /constellations/:id/nebulas/:nebulaId",
    {
      ...gate,
      name: optional(rawName),
      topic: optional(nullable(text(NEBULA_TOPIC_MAX))),
      readOnly: optional(flag),
      threadsStaffOnly: optional(flag),
      threadCloseDays: optional(oneOf(...CLOSE_DAYS_CHOICES)),
      stageSpeakerLimit: optional(oneOf(...STAGE_SPEAKER_CHOICES)),
      forum: optional(recordOf(forum)),
    },
    (call) => {
      // Fields left out are absent from the change, whereas a topic may also be sent as null,
      // which is a value of its own.
      editNebula(...onConstellation(call), nebulaIn(call), call.body);
      return asItIs(call);
    },
  ),
  api("DELETE /constellations/:id/nebulas/:nebulaId", (call) => {
    // The nebula is found while the arguments are worked out, so an id that can't be found stops
    // the call before deleteNebula begins.
    deleteNebula(...onConstellation(call), nebulaIn(call));
    return asItIs(call);
  }),
  form("POST /constellations/:id/categories", { name: rawName }, (call) => {
    createCategory(...onConstellation(call), call.body.name);
    return asItIs(call);
  }),
  form(
    "PATCH /constellations/:id/categories/:categoryId",
    { ...gate, name: optional(rawName) },
    (call) => {
      // Takes the same gate as a nebula, but of the other settings only the name.
      editCategory(...onConstellation(call), categoryFrom(call), call.body);
      return asItIs(call);
    },
  ),
  api("DELETE /constellations/:id/categories/:categoryId", (call) => {
    deleteCategory(...onConstellation(call), categoryFrom(call));
    // Must not look for the category again, as it is gone by now; asItIs needs just the
    // constellation.
    return asItIs(call);
  }),
];
