import type { CDPSession } from "playwright-core";
import { askScheme, handledSchemes } from "../api/protocol";

/**
 * Lets the host answer what pictures and players load from its schemes. It wants a session of its
 * own: each has one list of requests to hold back. For `fetch` there is `page/schemeAccess.ts`.
 */
export async function serveSchemes(cdp: CDPSession): Promise<void> {
  cdp.on("Fetch.requestPaused", ({ requestId, request: { url, method, headers } }) =>
    askScheme({ url, method, headers })
      .then((answer) =>
        cdp.send("Fetch.fulfillRequest", {
          requestId,
          responseCode: answer.status,
          responseHeaders: answer.headers.map(([name, value]) => ({ name, value })),
          body: Buffer.from(answer.body.buffer).toString("base64"),
        }),
      )
      .catch(() => cdp.send("Fetch.failRequest", { requestId, errorReason: "Failed" }))
      // The page has let go of its request.
      .catch(() => {}),
  );
  const patterns = handledSchemes().map((scheme) => ({ urlPattern: `${scheme}:*` }));
  await cdp.send("Fetch.enable", { patterns });
}
