// The functions of `../page` run in the browser. They get there as their own source text, so they
// import nothing but types, and are handed what they need of each other.
import { readFileSync } from "node:fs";
import { handledSchemes } from "../api/protocol";
import { bridgeWorld, type Launch } from "../page/bridgeWorld";
import { joinWorlds } from "../page/joinWorlds";
import { pageWorld } from "../page/pageWorld";
import { paintedScreen } from "../page/paintedScreen";
import { schemeAccess } from "../page/schemeAccess";
import { webviewTag } from "../page/webviewTag";
import { openWire } from "../page/wire";

interface PageKind {
  preload?: string | undefined;
  /** Whether it can embed others. */
  webviewTag?: boolean | undefined;
  /** Whether it is itself embedded. */
  isView?: boolean;
}

/** What runs in each new document before its own scripts, in this order. */
export function startScripts(launch: Launch, { preload, webviewTag: embeds, isView }: PageKind) {
  // Frames within a page have no bridge. `__name` is a helper that tsx writes into functions.
  const place = isView ? "window !== top && parent === top" : "window === top";
  const inPlace = (call: string) => `if (${place}) { const __name = (named) => named; ${call}; }`;

  const source = preload ? readFileSync(preload, "utf8") : "";
  const sandboxed = `(require, process, exports = {}, module = { exports }) => {\n${source}\n}`;
  const parts = `{ joinWorlds: ${joinWorlds}, openWire: ${openWire} }`;
  const pageParts = `{
    joinWorlds: ${joinWorlds},
    schemeAccess: ${schemeAccess},
    paintedScreen: ${paintedScreen},
    webviewTag: ${embeds ? webviewTag : null},
  }`;
  const schemes = JSON.stringify(isView ? [] : handledSchemes());
  return [
    { source: inPlace(`(${pageWorld})(${pageParts}, ${launch.headless}, ${schemes})`) },
    {
      worldName: "bridge",
      source: inPlace(`(${bridgeWorld})(${parts}, ${JSON.stringify(launch)}, ${sandboxed})`),
    },
  ];
}
