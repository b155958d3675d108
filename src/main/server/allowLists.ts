// Four groups let a page word its own calls to the server. These lists keep it from taking the token
// anywhere else. No path may hold "." or "%" before its query, so none can step out of its prefix.
import { isOneOf, isText } from "../../../bridge/checks";
import { type ApiResult, REFUSED } from "../../../bridge/records/ApiResult";
import { CAMPFIRE_BODY_MAX } from "../../../bridge/records/tabletop/Campfire";
import { jsonWithin } from "../basics/json";
import type { Method } from "./http";
import { request } from "./request";

interface AllowList {
  methods: Method[];
  /** Up to the query, in which one letter may take nine characters. */
  longestPath: number;
  isPath(path: string, method: Method): boolean;
  /** In characters of JSON. */
  longestBody: number;
}

/** With the query. */
const PATH_MAX = 2000;

const EVERY_METHOD: Method[] = ["GET", "POST", "PUT", "PATCH", "DELETE"];
const UUID = "[0-9a-fA-F]{8}(?:-[0-9a-fA-F]{4}){3}-[0-9a-fA-F]{12}";

const CONSTELLATION_PATH = /^\/(?:constellations|games|emoji)(?:\/[\w-]+)*\/?(?:\?[\w=&%.+-]*)?$/;
const CAMPFIRE_PATH = /^\/campfire(?:\/[\w-]+)+\/?(?:\?[\w=&%.+,:-]*)?$/;
const APPS_PATH = /^\/(?:account\/(?:connected-apps|game-links)|developer\/apps)(?:\/[\w-]+)*$/;
const TOOL_PATHS = [
  "/account/two-step(/(start|confirm|off|remove-phone|backup-codes))?",
  "/account/quiet-hours",
  "/conversations/scheduled",
  `/conversations/${UUID}/(pins|unread|scheduled|clear|clear/undo)`,
  `/conversations/${UUID}/scheduled/${UUID}(/send)?`,
  `/conversations/${UUID}/messages/${UUID}/pin`,
  "/connections(/friends-live)?",
  "/connections/(steam|twitch|kick)(/start)?",
  "/connections/steam/sync",
  `/connections/muted-live/${UUID}`,
].map((form) => new RegExp(`^${form}$`));

const isBody = (body: unknown, longest: number, method: Method) =>
  body === undefined ||
  body === null ||
  (method !== "GET" && typeof body === "object" && jsonWithin(body, longest) !== null);

const allowedBy = (list: AllowList) => (method: unknown, path: unknown, body: unknown) =>
  isOneOf(method, list.methods) &&
  isText(path, PATH_MAX) &&
  path.search(/\?|$/) <= list.longestPath &&
  list.isPath(path, method) &&
  isBody(body, list.longestBody, method);

export const isConstellationRequest = allowedBy({
  methods: EVERY_METHOD,
  longestPath: 300,
  isPath: (path) => CONSTELLATION_PATH.test(path),
  longestBody: 20_000,
});

export const isCampfirePath = allowedBy({
  methods: EVERY_METHOD,
  longestPath: 400,
  // Files are read through the media scheme.
  isPath: (path, method) =>
    CAMPFIRE_PATH.test(path) && !(method === "GET" && path.startsWith("/campfire/files/")),
  longestBody: CAMPFIRE_BODY_MAX,
});

export const isAppsRequest = allowedBy({
  methods: ["GET", "POST", "PATCH", "DELETE"],
  longestPath: 200,
  isPath: (path) => APPS_PATH.test(path),
  longestBody: 10_000,
});

export const isToolsRequest = allowedBy({
  methods: EVERY_METHOD,
  longestPath: 200,
  isPath: (path) => TOOL_PATHS.some((form) => form.test(path)),
  longestBody: 20_000,
});

/** The handler that passes a page's call on to the server, if the list allows it. */
export const proxyFor =
  (isAllowed: ReturnType<typeof allowedBy>) =>
  async (method: unknown, path: unknown, body: unknown): Promise<ApiResult<unknown>> =>
    isAllowed(method, path, body)
      ? request(method as Method, path as string, body ?? undefined)
      : REFUSED;
