/*
 * Reads and changes the rules that guard a constellation, and pauses or reopens its joins. The
 * settings form takes any part of the rules, since its fields are optional, and answers with what
 * `changeSafety` returns. Numbers are held to the same choice lists that the pages import, so
 * adding a choice there widens what is accepted here.
 */
import {
  MENTION_CAP_ACTIONS,
  VERIFICATIONS,
} from "../../../../bridge/records/constellations/NightWatch";
import {
  MENTION_CAP_CHOICES,
  RAID_ACCOUNT_DAYS_CHOICES,
  RAID_JOINS_CHOICES,
  RAID_PAUSE_CHOICES,
  RAID_SECONDS_CHOICES,
} from "../../../../pages/constellations/administration/basics/nightWatch/choices";
import { flag, id, listOf, oneOf, optional } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { pauseJoins, reopenJoins } from "../../world/constellations/nightWatch/pause";
import { changeSafety, safetyFor } from "../../world/constellations/nightWatch/safety";
import { constellationIn, onConstellation } from "./constellation";

/**
 * For lists whose choices are objects: `[{ value: 5 }, { value: 10 }]` accepts 5 and 10 but not 7.
 * Lists of plain values are spread into `oneOf` directly.
 */
const among = (choices: readonly { value: number }[]) =>
  oneOf(...choices.map(({ value }) => value));
/**
 * Shared by the raid setting and the pause route, so a pause by hand can last just as long as one
 * that the settings offer.
 */
const pauseMinutes = among(RAID_PAUSE_CHOICES);

/** What a constellation asks of its members, and for how long nobody may come in. */
export const safety: Route[] = [
  api("GET /constellations/:id/safety", (call) => safetyFor(...onConstellation(call))),
  form(
    "PUT /constellations/:id/safety",
    {
      verification: optional(oneOf(...VERIFICATIONS)),
      verificationSkipRoles: optional(listOf(id)),
      raidOn: optional(flag),
      raidJoins: optional(oneOf(...RAID_JOINS_CHOICES)),
      raidSeconds: optional(among(RAID_SECONDS_CHOICES)),
      raidAccountDays: optional(among(RAID_ACCOUNT_DAYS_CHOICES)),
      raidPauseMinutes: optional(pauseMinutes),
      raidHold: optional(flag),
      raidAlert: optional(flag),
      mentionCapOn: optional(flag),
      mentionCap: optional(oneOf(...MENTION_CAP_CHOICES)),
      mentionCapAction: optional(oneOf(...MENTION_CAP_ACTIONS)),
    },
    (call) => ({ safety: changeSafety(...onConstellation(call), call.body) }),
  ),
  form("POST /constellations/:id/joins/pause", { minutes: pauseMinutes }, (call) => {
    // The person comes last, after the minutes, so the spread of `onConstellation` doesn't fit
    // here.
    pauseJoins(call.world, constellationIn(call), call.body.minutes, call.me);
  }),
  api("DELETE /constellations/:id/joins/pause", (call) =>
    reopenJoins(call.world, constellationIn(call), call.me),
  ),
];
