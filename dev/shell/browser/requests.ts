import type { CDPSession } from "playwright-core";
import { askScheme, handledSchemes, type SchemeRequest } from "../api/protocol";
import { mayRequest, watchedUrls } from "../api/session";
import type { WebContents } from "../api/WebContents";

/**
 * Lets the host answer what pictures and players load from its schemes, and refuse the requests that it
 * watches. It wants a session of its own: each has one list of requests to hold back. For `fetch` from
 * a scheme there is `page/schemeAccess.ts`.
 */
export async function holdRequests(cdp: CDPSession, page: WebContents): Promise<void> {
  const schemes = handledSchemes().map((scheme) => `${scheme}:`);

  async function answer(requestId: string, request: SchemeRequest): Promise<void> {
    const { status, headers, body } = await askScheme(request);
    await cdp.send("Fetch.fulfillRequest", {
      requestId,
      responseCode: status,
      responseHeaders: headers.map(([name, value]) => ({ name, value })),
      body: Buffer.from(body.buffer).toString("base64"),
    });
  }

  async function judge(requestId: string, url: string): Promise<void> {
    if (await mayRequest(page, url)) await cdp.send("Fetch.continueRequest", { requestId });
    else await cdp.send("Fetch.failRequest", { requestId, errorReason: "BlockedByClient" });
  }

  cdp.on("Fetch.requestPaused", ({ requestId, request: { url, method, headers } }) => {
    const isHosts = schemes.some((scheme) => url.startsWith(scheme));
    (isHosts ? answer(requestId, { url, method, headers }) : judge(requestId, url))
      .catch(() => cdp.send("Fetch.failRequest", { requestId, errorReason: "Failed" }))
      // The page has let go of its request.
      .catch(() => {});
  });
  const held = [...schemes.map((scheme) => `${scheme}*`), ...watchedUrls(page)];
  await cdp.send("Fetch.enable", { patterns: held.map((urlPattern) => ({ urlPattern })) });
}
