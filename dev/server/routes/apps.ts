import type { Route } from "../http/route";
import { fixed } from "../http/signedIn";

/** Connected apps and linked game servers, of which there are none. */
export const apps: Route[] = fixed({
  "GET /account/connected-apps": { apps: [] },
  "GET /account/game-links": { servers: [] },
  "GET /developer/apps": { apps: [] },
});
