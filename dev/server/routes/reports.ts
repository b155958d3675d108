import { REASONS, REPORT_DETAILS_MAX } from "../../../bridge/records/Report";
import { flag, id, oneOf, optional, text } from "../http/fields";
import type { Route } from "../http/route";
import { form } from "../http/signedIn";
import { report } from "../world/team";

/** Reports about a message or a person. */
export const reports: Route[] = [
  form(
    "POST /reports",
    {
      messageId: optional(id),
      conversationId: optional(id),
      userId: optional(id),
      reason: oneOf(...REASONS),
      details: optional(text(REPORT_DETAILS_MAX)),
      block: optional(flag),
    },
    ({ world, me, body }) => report(world, me, body),
  ),
];
