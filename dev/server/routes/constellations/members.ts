/*
 * Lists the members of a constellation and carries out what staff do to them: roles, timeouts,
 * kicks, bans, ownership and voice. onMember and onSpeaker turn a call into the arguments that the
 * staff functions share, and fail before any change if the person can't be found. Actions on a
 * member answer with the constellation as it has become, while the voice routes return what their
 * function gives.
 */
import { flag, id, listOf, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import { requestsFor } from "../../world/constellations/joining";
import { transferOwnership } from "../../world/constellations/roleChanges";
import {
  bansFor,
  disconnect,
  giveRoles,
  kick,
  memberIn,
  muteMember,
  silence,
  unban,
} from "../../world/constellations/staff";
import { memberFor } from "../../world/constellations/views";
import { lookAt } from "../../world/looks";
import { personById } from "../../world/people";
import { mutualsOf } from "../../world/profiles";
import { asItIs, constellationIn } from "./constellation";
import { nebulaIn } from "./nebulas";

/**
 * Both the size of a page when no limit is asked for and the most that can be asked for.
 */
const PAGE_MAX = 100;
const SHOWN_FRIENDS = 3;
const REASON_MAX = 200;
/**
 * In minutes, as silence takes them: "1w" is 7 * 24 * 60 = 10080. The keys have to match the
 * lengths that the timeout form accepts.
 */
const TIMEOUT_MINUTES = { "5m": 5, "1h": 60, "1d": 24 * 60, "1w": 7 * 24 * 60 };

type Asked = Pick<Call, "world" | "me"> & { params: { id: string; userId: string } };

/**
 * The order of the tuple is the order of arguments in giveRoles, silence and kick, which take it
 * spread out.
 */
const onMember = (call: Asked) => {
  const constellation = constellationIn(call);
  return [call.world, call.me, constellation, memberIn(constellation, call.params.userId)] as const;
};

type InVoice = Pick<Call, "world" | "me"> & {
  params: { id: string; nebulaId: string };
  body: { userId: string };
};

/**
 * As onMember, but the person comes from the body, because the path names the nebula, which goes
 * in before them.
 */
const onSpeaker = (call: InVoice) => {
  const constellation = constellationIn(call);
  const person = memberIn(constellation, call.body.userId);
  return [call.world, call.me, constellation, nebulaIn(call), person] as const;
};

/** Who is in a constellation, and what the staff does with them. */
export const members: Route[] = [
  api("GET /constellations/:id/members", (call) => {
    const { world, me, query } = call;
    const constellation = constellationIn(call);
    // No search gives an empty string, which every name includes, so everybody is listed.
    const words = query.get("q")?.toLowerCase() ?? "";
    // The members are keyed by person. Copying the keys into an array lets them be sorted without
    // touching the map.
    const found = [...constellation.members.keys()]
      .filter(({ displayName, username }) =>
        [displayName, username].some((name) => name.toLowerCase().includes(words)),
      )
      .sort((one, other) => one.displayName.localeCompare(other.displayName));
    // The page starts just behind the person named. With no "after", or one who has left or
    // doesn't match the search, findIndex gives -1 and the page starts at 0.
    const from = found.findIndex((person) => person.id === query.get("after")) + 1;
    // No limit, or one that is no number, falls back to 100; "20" gives 20 and "500" is cut to
    // 100.
    const end = from + Math.min(Number(query.get("limit")) || PAGE_MAX, PAGE_MAX);
    // With 250 found and pages of 100, the second runs from 100 to 200 and names found[199] as
    // next. The third would end at 300, past the 250, so next is null and the list is done.
    return {
      members: found.slice(from, end).map((person) => memberFor(world, me, constellation, person)),
      next: found.length > end ? found[end - 1]?.id : null,
    };
  }),
  api("GET /constellations/:id/members/:userId/card", (call) => {
    const [world, viewer, , person] = onMember(call);
    const { friends } = mutualsOf(world, lookAt(viewer, person));
    // The count is of all mutual friends, though only the first three are sent along.
    return {
      mutualCount: friends.length,
      mutualFriends: friends.slice(0, SHOWN_FRIENDS),
      friend: viewer.friends.has(person),
    };
  }),
  form("PUT /constellations/:id/members/:userId/roles", { roleIds: listOf(id) }, (call) => {
    giveRoles(...onMember(call), call.body.roleIds);
    return asItIs(call);
  }),
  form(
    "POST /constellations/:id/members/:userId/timeout",
    { length: oneOf("5m", "1h", "1d", "1w"), reason: optional(text(REASON_MAX)) },
    (call) => {
      silence(...onMember(call), TIMEOUT_MINUTES[call.body.length], call.body.reason);
      return asItIs(call);
    },
  ),
  api("DELETE /constellations/:id/members/:userId/timeout", (call) => {
    // A timeout of 0 minutes is how silence is told to lift one.
    silence(...onMember(call), 0);
    return asItIs(call);
  }),
  form(
    "POST /constellations/:id/members/:userId/kick",
    { reason: optional(text(REASON_MAX)) },
    (call) => {
      kick(...onMember(call), call.body.reason);
      return asItIs(call);
    },
  ),
  form("POST /constellations/:id/transfer", { userId: id }, (call) => {
    const constellation = constellationIn(call);
    // The new owner has to be found among the members before anything is handed over.
    const person = memberIn(constellation, call.body.userId);
    transferOwnership(call.world, call.me, constellation, person);
    return asItIs(call);
  }),

  api("GET /constellations/:id/requests", (call) => ({
    requests: requestsFor(call.me, constellationIn(call)),
  })),
  api("GET /constellations/:id/bans", (call) => ({
    bans: bansFor(call.me, constellationIn(call)),
  })),
  api("DELETE /constellations/:id/bans/:userId", (call) => {
    const { world, me, params } = call;
    // Somebody banned is looked up among the people of the world, not with memberIn as on the
    // routes for members.
    unban(world, me, constellationIn(call), personById(world, params.userId));
  }),

  form(
    "POST /constellations/:id/nebulas/:nebulaId/voice/mute",
    { userId: id, muted: flag },
    (call) => muteMember(...onSpeaker(call), call.body.muted),
  ),
  form("POST /constellations/:id/nebulas/:nebulaId/voice/disconnect", { userId: id }, (call) =>
    disconnect(...onSpeaker(call)),
  ),
];
