/*
 * Reads and changes a constellation's automod: its settings, held messages and the wait of new
 * members. Each change is made first, then asItIs looks the constellation up again and builds the
 * answer, so it already holds what was changed.
 */
import { isRecord } from "../../../../bridge/checks";
import {
  cleanBlockedWord,
  NEW_MEMBER_WAIT_CHOICES,
  SLOW_MODE_CHOICES,
} from "../../../../pages/constellations/administration/automod/choices";
import { type Field, flag, listOf, oneOf, optional } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import {
  automodFor,
  releaseHeld,
  setAutomod,
  waiveWait,
} from "../../world/constellations/nightWatch/automod";
import { memberIn } from "../../world/constellations/staff";
import { constellationIn, onConstellation } from "./constellation";

/**
 * A word must already be in its cleaned form. One that cleaning would alter is refused, not
 * quietly corrected, so the sender has to clean it first.
 */
const blockedWord: Field<string> = {
  accepts: (value): value is string =>
    typeof value === "string" && cleanBlockedWord(value) === value,
};

const seconds = oneOf(...SLOW_MODE_CHOICES.map(({ value }) => value));

/**
 * Only the values are checked, each against the slow mode choices; the keys can be any strings,
 * and an empty record passes.
 */
const pace: Field<Record<string, number>> = {
  accepts: (value): value is Record<string, number> =>
    isRecord(value) && Object.values(value).every(seconds.accepts),
};

/**
 * All optional, so one switch can be sent alone. A wait of 0 is allowed on top of the listed
 * choices.
 */
const CHANGES = {
  wordsOn: optional(flag),
  words: optional(listOf(blockedWord)),
  linkGuardOn: optional(flag),
  slowModeOn: optional(flag),
  slowMode: optional(pace),
  newMemberWaitMinutes: optional(oneOf(0, ...NEW_MEMBER_WAIT_CHOICES)),
};

type Asked = Pick<Call, "world" | "me"> & { params: { id: string } };

const asItIs = (call: Asked) => automodFor(...onConstellation(call));

/** What a constellation keeps out by itself. Each answers all of it. */
export const automod: Route[] = [
  api("GET /constellations/:id/automod", asItIs),
  form("PUT /constellations/:id/automod", CHANGES, (call) => {
    setAutomod(...onConstellation(call), call.body);
    return asItIs(call);
  }),
  api("POST /constellations/:id/automod/held/:heldId/release", (call) => {
    releaseHeld(...onConstellation(call), call.params.heldId);
    return asItIs(call);
  }),
  api("POST /constellations/:id/automod/wait/:userId/waive", (call) => {
    // Kept in a constant because it is needed twice: to find the member in it and to waive the
    // wait.
    const constellation = constellationIn(call);
    waiveWait(call.world, call.me, constellation, memberIn(constellation, call.params.userId));
    return asItIs(call);
  }),
];
