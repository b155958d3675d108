import { text } from "../http/fields";
import type { Route } from "../http/route";
import { api, fixed, form } from "../http/signedIn";
import { connectedAppsOf, disconnectApp } from "../world/connectedApps";
import { gameLinksOf, linkGame, previewGameLink, unlinkGame } from "../world/gameLinks";

const code = text(6);

/** Connected apps and linked game servers. */
export const apps: Route[] = [
  api("GET /account/connected-apps", ({ world, me }) => ({ apps: connectedAppsOf(world, me) })),
  api("DELETE /account/connected-apps/:id", ({ world, me, params }) =>
    disconnectApp(world, me, params.id),
  ),
  api("GET /account/game-links", ({ world, me }) => ({ servers: gameLinksOf(world, me) })),
  form("POST /account/game-links/preview", { code }, ({ world, me, body }) => ({
    preview: previewGameLink(world, me, body.code),
  })),
  form("POST /account/game-links", { code }, ({ world, me, body }) =>
    linkGame(world, me, body.code),
  ),
  api("DELETE /account/game-links/:id", ({ world, me, params }) =>
    unlinkGame(world, me, params.id),
  ),
  ...fixed({ "GET /developer/apps": { apps: [] } }),
];
