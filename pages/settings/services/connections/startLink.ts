import { requestAs } from "../../../../bridge/answers";
import { build } from "../../../../bridge/build";
import type { LinkedSite } from "../../../../bridge/records/LinkedAccount";
import { shape, when } from "../../../../bridge/shape";
import { answerOf, type Tell } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";

/** The host opens no others. Without TLS, only a development server has such a page. */
function isPage(address: unknown): boolean {
  const protocol = typeof address === "string" ? URL.parse(address)?.protocol : undefined;
  return protocol === "https:" || (protocol === "http:" && !build.release);
}

const signInPage = shape({ url: when<string>(isPage) });

/** Answers where to sign in on the site itself. */
export async function startLink(site: LinkedSite, tell: Tell): Promise<string | null> {
  const path = `/connections/${site}/start`;
  const answer = await answerOf(requestAs(signInPage, nimbro.tools.request, "POST", path), tell);
  return answer?.ok ? answer.data.url : null;
}
