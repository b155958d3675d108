/*
 * Links a constellation to a Discord server over HTTP and changes how the two are paired. Most
 * handlers go the same way: onConstellation turns the call into the leading arguments for a world
 * function, that function makes the change, and asItIs then reads the bridge again for the answer.
 * Adding the bot takes two steps: connect gets a ticket from startAdding and puts it into a page
 * address, and posting that page hands the ticket to finishAdding.
 */
import type { DiscordSettings } from "../../../../bridge/records/constellations/DiscordBridge";
import { flag, id, oneOf, optional, text } from "../../http/fields";
import { type Route, route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { botAddedPage, botPage, html } from "../../outsidePages";
import {
  changeDiscord,
  changePair,
  discordFor,
  dismissChannel,
  finishAdding,
  newChannelsFor,
  pairChannel,
  postNote,
  startAdding,
  unlinkDiscord,
} from "../../world/constellations/discord/bridge";
import { invalid } from "../../world/refusal";
import { type constellationIn, onConstellation } from "./constellation";

const CHANNEL_ID_MAX = 25;

/**
 * The mapped type asks for a field for each key of DiscordSettings, so a setting added there
 * without a line here fails to compile.
 */
const SETTINGS: { [Name in keyof DiscordSettings]: ReturnType<typeof optional<boolean>> } = {
  edits: optional(flag),
  files: optional(flag),
  names: optional(flag),
  everyone: optional(flag),
  autoBridge: optional(flag),
};

type Asked = Parameters<typeof constellationIn>[0];

/**
 * Must run after the change in a handler, since it reads the bridge as it stands at that moment.
 */
const asItIs = (call: Asked) => discordFor(...onConstellation(call));

/**
 * Passing null in place of a change is what takes the pair away; the PATCH route gives { paused }
 * to the same function. The flag tells changePair whether the id belongs to a voice pair.
 */
const unpair = (voice: boolean) => (call: Asked & { params: { pairId: string } }) => {
  changePair(...onConstellation(call), { id: call.params.pairId, voice }, null);
  return asItIs(call);
};

/**
 * Serves both as the route's pattern and as the mould for the address that connect gives out, so
 * the two can't drift apart. ":ticket" has to stay in it for the replacing to work.
 */
const BOT_PAGE = "/discord/add/:ticket";
/**
 * Shared by the GET and the POST of the page. "as const" keeps the path and the two false values
 * as literal types instead of widening them to string and boolean.
 */
const open = { path: BOT_PAGE, token: false, version: false } as const;

/** The person's browser opens it, and knows nothing of their session here. */
const botPages = [
  route({ ...open, method: "GET", answer: () => html(botPage()) }),
  route({
    ...open,
    method: "POST",
    // The ticket in the path is all that ties this request to the constellation, as no signed-in
    // person is passed on.
    answer: ({ world, params }) => html(botAddedPage(finishAdding(world, params.ticket))),
  }),
];

/** The bridge between a constellation and a server on Discord. Most answer all of it. */
export const discord: Route[] = [
  ...botPages,
  api("POST /constellations/:id/discord/connect", (call) => {
    const ticket = startAdding(...onConstellation(call));
    // A ticket "abc" gives an address ending in /discord/add/abc, on the host that this call came
    // to.
    return { url: `http://${call.host}${BOT_PAGE.replace(":ticket", ticket)}` };
  }),
  api("GET /constellations/:id/discord", asItIs),
  api("DELETE /constellations/:id/discord", (call) => {
    unlinkDiscord(...onConstellation(call));
    return asItIs(call);
  }),
  form("PUT /constellations/:id/discord/settings", SETTINGS, (call) => {
    // Counts the keys sent: {} has none and { edits, files } has two, and both are refused before
    // anything changes.
    if (Object.keys(call.body).length !== 1) throw invalid("One thing at a time.");
    changeDiscord(...onConstellation(call), call.body);
    return asItIs(call);
  }),
  form(
    "POST /constellations/:id/discord/pairs",
    {
      discordChannelId: text(CHANNEL_ID_MAX),
      nebulaId: optional(id),
      newNebula: optional(oneOf(true)),
    },
    (call) => {
      const { nebulaId, newNebula } = call.body;
      // True when both are given or both are missing. With neither it compares true with true,
      // with both false with false; just one of them gets through.
      if (!nebulaId === !newNebula) throw invalid("Pick a nebula.");
      pairChannel(...onConstellation(call), call.body);
      return asItIs(call);
    },
  ),
  form("PATCH /constellations/:id/discord/pairs/:pairId", { paused: flag }, (call) => {
    const { paused } = call.body;
    // Voice is fixed to false, so pausing is offered for text pairs alone, while removal has a
    // route for each sort.
    changePair(...onConstellation(call), { id: call.params.pairId, voice: false }, { paused });
    return asItIs(call);
  }),
  api("DELETE /constellations/:id/discord/pairs/:pairId", unpair(false)),
  api("DELETE /constellations/:id/discord/voice/:pairId", unpair(true)),
  form("POST /constellations/:id/discord/note", { where: oneOf("discord", "nimbro") }, (call) =>
    postNote(...onConstellation(call), call.body.where),
  ),
  api("GET /constellations/:id/discord/new-channels", (call) => ({
    newChannels: newChannelsFor(...onConstellation(call)),
  })),
  api("POST /constellations/:id/discord/new-channels/:channelId/dismiss", (call) =>
    dismissChannel(...onConstellation(call), call.params.channelId),
  ),
];
