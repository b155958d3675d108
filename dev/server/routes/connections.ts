/*
 * Links outside accounts to a person and changes what is done with them. A signed-in start request
 * gets a URL that ends in a ticket from startLink; the browser opens it, and the page's POST
 * brings the ticket back to finishLink. The routes for each site are built from LINKED_SITES and
 * STREAM_SOURCES, so a site added to those lists gets its routes here, while Steam's settings and
 * syncing are written out by hand.
 */
import { STREAM_SOURCES } from "../../../bridge/records/FriendLiveStream";
import { LINKED_SITES } from "../../../bridge/records/LinkedAccount";
import { flag, id, listOf, oneOf, optional, recordOf } from "../http/fields";
import { type Route, route } from "../http/route";
import { api, form } from "../http/signedIn";
import { html, signedInPage, signInPage } from "../outsidePages";
import { finishLink, linkedAccountOf, linkedAccountsOf, startLink } from "../world/linkedAccounts";
import { changeSteam, syncSteam, unlinkSteam } from "../world/steam";
import { changeLiveAlerts, friendsLiveOf, muteLive, unlinkChannel } from "../world/streams";
import { personIn } from "./lookUp";

/**
 * Each setting may be left out, but the record around them may not: the routes require settings
 * itself.
 */
const liveAlertSettings = recordOf({
  tellFriends: optional(oneOf("off", "all", "chosen")),
  chosen: optional(listOf(id)),
  showLive: optional(flag),
  postInConstellations: optional(flag),
});
const steamSettings = recordOf({
  myGames: optional(flag),
  playing: optional(flag),
  showLink: optional(flag),
});

/** The person's browser opens them, and knows nothing of their session here. */
const signInPages = LINKED_SITES.flatMap((site) => {
  // With no session to go by, the ticket in the path is what ties the request to whoever started
  // the link. Spreading this into both routes keeps their path and openness the same.
  const open = { path: `/sign-in/${site}/:ticket`, token: false, version: false } as const;
  return [
    route({ ...open, method: "GET", answer: () => html(signInPage(site)) }),
    route({
      ...open,
      method: "POST",
      // The link is finished first, and the page is made from its result. The GET only shows a
      // page and leaves the ticket alone.
      answer: ({ world, params }) => html(signedInPage(site, finishLink(world, params.ticket))),
    }),
  ];
});

const starts = LINKED_SITES.map((site) =>
  api(`POST /connections/${site}/start`, ({ world, me, host }) => ({
    url: `http://${host}/sign-in/${site}/${startLink(world, me, site)}`,
  })),
);

const channels = STREAM_SOURCES.flatMap((site) => [
  form(`PATCH /connections/${site}`, { settings: liveAlertSettings }, ({ world, me, body }) => {
    // Changed first and read afterwards, so the answer shows the new settings.
    changeLiveAlerts(world, me, site, body.settings);
    return { account: linkedAccountOf(world, me, site) };
  }),
  api(`DELETE /connections/${site}`, ({ world, me }) => unlinkChannel(world, me, site)),
]);

export const connections: Route[] = [
  ...signInPages,
  ...starts,
  ...channels,
  api("GET /connections", ({ world, me }) => linkedAccountsOf(world, me)),
  form("PATCH /connections/steam", { settings: steamSettings }, ({ world, me, body }) => {
    changeSteam(world, me, body.settings);
    return { account: linkedAccountOf(world, me, "steam") };
  }),
  api("DELETE /connections/steam", ({ world, me }) => unlinkSteam(world, me)),
  api("POST /connections/steam/sync", ({ world, me }) => syncSteam(world, me)),

  api("GET /connections/friends-live", ({ world, me }) => friendsLiveOf(world, me)),
  form("PUT /connections/muted-live/:userId", { muted: flag }, (call) =>
    muteLive(call.me, personIn(call), call.body.muted),
  ),
];
