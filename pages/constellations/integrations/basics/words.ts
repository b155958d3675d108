// What keys and webhooks have in common, and where they are explained.

import { build } from "../../../../bridge/build";
import { readOrigin } from "../../../../bridge/origin";
import { nimbro } from "../../../foundation/bridge";
import { SITE_URL } from "../../../foundation/site";

/** What an outside server can be told of. */
export const WEBHOOK_EVENTS = [
  { id: "member.joined", label: "Member joined" },
  { id: "member.left", label: "Member left (or was removed)" },
  { id: "member.roles", label: "Someone's roles changed" },
] as const;

/** Of a key and of a webhook. */
export const INTEGRATION_NAME_MAX = 40;

export const DEVELOPER_TERMS_URL = `${SITE_URL}/developer-terms`;
export const API_DOCS_URL = `${nimbro.web?.apiUrl ?? readOrigin(build.server)}/docs/api`;
