/*
 * Turns a list of routes and a world into one function that answers requests. The first route
 * whose method and path both fit is followed through its checks in a fixed order: pause, app
 * version, session, body. Only then does its `answer` run, and what that throws becomes a reply
 * too, a `Refusal` with its own status and any other error as a logged 500.
 */
import { Refusal } from "../world/refusal";
import { updateBodyFor } from "../world/service";
import { findSession } from "../world/sessions";
import type { World } from "../world/world";
import { hasFields, knownIn } from "./fields";
import { failure, NOT_FOUND, type Reply } from "./reply";
import { type Incoming, matchPath, type Route, withoutQuery } from "./route";

// Without a message of their own, so that the app shows its words for them.
const UNAUTHORIZED: Reply = { status: 401, body: { error: "unauthorized" } };
const MALFORMED: Reply = { status: 400, body: { error: "invalid" } };

const bearerToken = ({ headers }: Incoming) =>
  /^Bearer (.+)$/.exec(headers.authorization ?? "")?.[1] ?? "";

async function follow(
  route: Route,
  params: Record<string, string>,
  request: Incoming,
  world: World,
): Promise<Reply> {
  if (world.pause && !route.whilePaused) return { status: 503, body: world.pause };

  const update = route.version && updateBodyFor(world, request.headers["x-nimbro-version"]);
  if (update) return { status: 426, body: update };

  const session = findSession(world, bearerToken(request));
  if (route.token && !session) return UNAUTHORIZED;
  // Routes that need no token count as use as well, and so does a request whose body is turned
  // down just below.
  if (session) session.device.lastUsedAt = new Date().toISOString();

  const { path, headers } = request;
  let { body } = request;
  if (route.body) {
    if (!hasFields(body, route.body)) return MALFORMED;
    body = knownIn(body, route.body);
  }

  const query = new URLSearchParams(path.slice(withoutQuery(path).length));
  try {
    // The `await` keeps a rejected promise inside this `try`; returned bare, it would slip past
    // the `catch`.
    return await route.answer({ world, session, params, query, headers, body });
  } catch (error) {
    if (error instanceof Refusal) {
      const { status, word, message, fields } = error;
      return { status, body: { error: word, message, fields } };
    }
    console.error(`${route.method} ${route.path} failed:`, error);
    return failure(500, "server_error", "The server stumbled.");
  }
}

/** Answers a request by the first route that fits it, once it has all that the route asks for. */
export const createRouter =
  (routes: Route[], world: World) =>
  async (request: Incoming): Promise<Reply> => {
    for (const route of routes) {
      // A pattern without named parts gives an empty object, which is truthy, so only false and
      // null lead on to the next route.
      const params = route.method === request.method && matchPath(route.path, request.path);
      if (params) return follow(route, params, request, world);
    }
    return NOT_FOUND;
  };
