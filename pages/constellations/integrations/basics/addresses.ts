// Where keys and webhooks are explained.
import { build } from "../../../../bridge/build";
import { readOrigin } from "../../../../bridge/origin";
import { nimbro } from "../../../foundation/bridge";
import { SITE_URL } from "../../../foundation/site";

export const DEVELOPER_TERMS_URL = `${SITE_URL}/developer-terms`;
/**
 * The address given by `nimbro.web` wins. Where it is null or missing, the origin read from
 * `build.server` takes its place.
 */
export const API_DOCS_URL = `${nimbro.web?.apiUrl ?? readOrigin(build.server)}/docs/api`;
