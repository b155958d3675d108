/*
 * Covers the ways into a constellation: founding one, finding one, joining directly or by link,
 * and having a request answered. Founding and joining by link both answer with the constellation
 * in detail, made by detailFor once the world function has returned it. The direct join hands on
 * the bare id from the path and returns whatever joinConstellation says.
 */
import { VISIBILITIES } from "../../../../bridge/records/constellations/ConstellationCard";
import {
  CONSTELLATION_DESCRIPTION_MAX,
  CONSTELLATION_NAME_MAX,
  CONSTELLATION_TAGS_MAX,
  JOIN_REQUEST_NOTE_MAX,
} from "../../../../pages/constellations/basics/choices";
import { listOf, nullable, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import { directoryFor, discoverFor, previewFor } from "../../world/constellations/directory";
import { foundFromTemplate } from "../../world/constellations/founding";
import {
  answerRequest,
  dismissInvite,
  joinByLink,
  joinConstellation,
} from "../../world/constellations/joining";
import { detailFor } from "../../world/constellations/views";
import { personById } from "../../world/people";
import { invalid } from "../../world/refusal";
import { asItIs, onConstellation } from "./constellation";

/**
 * Bounds the template, the type and each single tag, which are taken as plain text and not held
 * against a list here.
 */
const WORD_MAX = 40;

/**
 * Makes the handlers for approve and deny, which differ in this one flag.
 */
function answering(isWelcome: boolean) {
  return (call: Pick<Call, "world" | "me"> & { params: { id: string; userId: string } }) => {
    // Looked up among all the people of the world and not among the members, since somebody who
    // asks to join isn't one yet.
    const person = personById(call.world, call.params.userId);
    answerRequest(...onConstellation(call), person, isWelcome);
    return asItIs(call);
  };
}

/** Constellations that one makes, finds, or is let into. */
export const joining: Route[] = [
  form(
    "POST /constellations",
    {
      name: text(CONSTELLATION_NAME_MAX),
      template: text(WORD_MAX),
      visibility: oneOf(...VISIBILITIES),
      type: nullable(text(WORD_MAX)),
      tags: listOf(text(WORD_MAX)),
      description: nullable(text(CONSTELLATION_DESCRIPTION_MAX)),
    },
    ({ world, me, body }) => {
      // The form bounds the length of each tag but is given no limit for their number, so that is
      // counted here, before anything is founded.
      if (body.tags.length > CONSTELLATION_TAGS_MAX) throw invalid("Those are too many tags.");
      return { constellation: detailFor(world, me, foundFromTemplate(world, me, body)) };
    },
  ),
  api("GET /constellations/discover", ({ world, me }) => discoverFor(world, me)),
  api("GET /constellations/directory", ({ world, me, query }) => directoryFor(world, me, query)),
  form(
    "POST /constellations/:id/join",
    { note: optional(text(JOIN_REQUEST_NOTE_MAX)) },
    ({ world, me, params, body }) => joinConstellation(world, me, params.id, body.note),
  ),
  api("POST /constellations/:id/requests/:userId/approve", answering(true)),
  api("POST /constellations/:id/requests/:userId/deny", answering(false)),

  api("GET /constellations/links/:code", ({ world, me, params }) =>
    previewFor(world, me, params.code),
  ),
  api("POST /constellations/links/:code/join", ({ world, me, params }) => ({
    constellation: detailFor(world, me, joinByLink(world, me, params.code)),
  })),
  api("POST /constellations/invites/:id/dismiss", ({ world, me, params }) =>
    dismissInvite(world, me, params.id),
  ),
];
