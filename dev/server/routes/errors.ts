/*
 * Stores error reports without asking for a token or an app version, and even while the server is
 * paused.
 */
import {
  ERROR_MESSAGE_MAX,
  ERROR_OS_MAX,
  ERROR_STACK_MAX,
  ERROR_WHERE_MAX,
} from "../../../bridge/records/ErrorReport";
import { optional, text } from "../http/fields";
import { NO_CONTENT } from "../http/reply";
import { type Route, route } from "../http/route";

/** Error reports, which are taken from any app at any time. */
export const errors: Route[] = [
  route({
    method: "POST",
    path: "/errors",
    token: false,
    version: false,
    whilePaused: true,
    body: {
      message: text(ERROR_MESSAGE_MAX),
      stack: optional(text(ERROR_STACK_MAX)),
      where: optional(text(ERROR_WHERE_MAX)),
      os: text(ERROR_OS_MAX),
    },
    answer({ world, session, body }) {
      // `by` comes after the spread, so it wins over a field of that name in the body. Without a
      // session it is undefined.
      world.teamPost.errorReports.push({ ...body, by: session?.person.username });
      return NO_CONTENT;
    },
  }),
];
