/*
 * Plans, changes, cancels and answers the events of a constellation. Routes for one event go
 * through onEvent, which finds it within its constellation and gives the arguments that the world
 * functions share. Events leave through eventFor, which shapes them for the person asking.
 */
import { RSVPS } from "../../../../bridge/records/constellations/CommunityEvent";
import { id, nullable, oneOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import {
  answerEvent,
  cancelEvent,
  changeEvent,
  eventFor,
  eventIn,
  eventsIn,
  planEvent,
} from "../../world/constellations/events";
import { nebulaFor } from "../../world/constellations/nebulas";
import { constellationIn, onConstellation } from "./constellation";

const TEXT_MAX = 1000;
const TIME_MAX = 40;
const ZONE_MAX = 60;

/**
 * Used for planning and for changing alike. No field is optional, so a change sends the whole plan
 * again and says null for what is to be empty. Times are taken as text here, without a look at
 * their form.
 */
const plan = {
  title: text(TEXT_MAX),
  description: nullable(text(TEXT_MAX)),
  startsAt: text(TIME_MAX),
  endsAt: nullable(text(TIME_MAX)),
  voiceNebulaId: nullable(id),
  timeZone: nullable(text(ZONE_MAX)),
};

type Asked = Pick<Call, "world" | "me"> & { params: { id: string; eventId: string } };

/**
 * "as const" makes this a tuple of fixed length, which lets it be spread into the arguments of
 * changeEvent, cancelEvent and answerEvent.
 */
const onEvent = (call: Asked) =>
  [call.world, call.me, eventIn(...onConstellation(call), call.params.eventId)] as const;

/** As it has become. */
const asItIs = (call: Asked) => ({ event: eventFor(onEvent(call)[2], call.me) });

/** What a constellation has planned. */
export const events: Route[] = [
  api("GET /constellations/:id/events", (call) => ({
    events: eventsIn(...onConstellation(call)).map((event) => eventFor(event, call.me)),
  })),
  form("POST /constellations/:id/events", { nebulaId: id, ...plan }, (call) => {
    const { world, me, body } = call;
    // The nebula is split off because planEvent takes it as a found nebula, not as an id among the
    // values.
    const { nebulaId, ...values } = body;
    const constellation = constellationIn(call);
    // Looked up with the person asking, and before planEvent runs, so a failure here leaves
    // nothing planned.
    const nebula = nebulaFor(constellation, me, nebulaId);
    return { event: eventFor(planEvent(world, me, constellation, nebula, values), me) };
  }),
  form("PATCH /constellations/:id/events/:eventId", plan, (call) => {
    changeEvent(...onEvent(call), call.body);
    return asItIs(call);
  }),
  api("DELETE /constellations/:id/events/:eventId", (call) => cancelEvent(...onEvent(call))),
  form(
    "PUT /constellations/:id/events/:eventId/rsvp",
    { answer: nullable(oneOf(...RSVPS)) },
    (call) => {
      // A null answer passes the form too and reaches answerEvent as it is.
      answerEvent(...onEvent(call), call.body.answer);
      return asItIs(call);
    },
  ),
];
