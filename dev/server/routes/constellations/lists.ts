/*
 * Serves what spans all of somebody's constellations: the cards and invites, their order, pins,
 * news and the inbox. Routes that change something store it first and then call pushElsewhere with
 * the session of the call and the name of what changed. The inbox opens on the first of INBOX_TABS
 * when the query names no tab.
 */
import { INBOX_TABS } from "../../../../bridge/records/constellations/Inbox";
import { id, listOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { inboxFor, readInbox } from "../../world/constellations/inbox";
import { invitesFor } from "../../world/constellations/joining";
import { orderSidebarPins, setOrder } from "../../world/constellations/ownOrder";
import { constellationCardsFor, newsFor, pinsFor } from "../../world/constellations/views";
import { pushElsewhere } from "../../world/sessions";

const KEY_MAX = 200;

/** What people have of all their constellations. */
export const lists: Route[] = [
  api("GET /constellations", ({ world, me }) => ({
    constellations: constellationCardsFor(world, me),
    invites: invitesFor(world, me),
  })),
  form("PUT /constellations/order", { ids: listOf(id) }, ({ world, me, session, body }) => {
    // Has to be stored before the push, or whoever reloads on hearing it could still read the old
    // order.
    setOrder(world, me, body.ids);
    pushElsewhere(world, session, "constellations:changed");
  }),
  form(
    "PUT /constellations/sidebar-pins/order",
    { ids: listOf(id) },
    ({ world, me, session, body }) => {
      // The pins have an order of their own but are announced by the same event as the
      // constellations.
      orderSidebarPins(world, me, body.ids);
      pushElsewhere(world, session, "constellations:changed");
    },
  ),
  api("GET /constellations/pins", ({ world, me }) => ({ pins: pinsFor(world, me) })),
  api("GET /constellations/news", ({ world, me }) => ({ news: newsFor(world, me) })),

  api("GET /constellations/inbox", ({ world, me, query }) =>
    inboxFor(world, me, query.get("tab") ?? INBOX_TABS[0].id, query.get("before")),
  ),
  form("POST /constellations/inbox/read", { keys: listOf(text(KEY_MAX)) }, (call) => {
    // Marks just the entries whose keys were sent.
    readInbox(call.world, call.me, call.body.keys);
    pushElsewhere(call.world, call.session, "inbox:changed");
  }),
  api("POST /constellations/inbox/read-all", ({ world, me, session }) => {
    // Leaving the keys out is what makes this cover the whole inbox, so an empty list is not the
    // same as none.
    readInbox(world, me);
    pushElsewhere(world, session, "inbox:changed");
  }),
];
