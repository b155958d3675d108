// The functions of `../page` run in the browser. They get there as their own source text, so they
// import nothing but types, and are handed what they need of each other.
import { readFileSync } from "node:fs";
import { handledSchemes } from "../api/protocol";
import { bridgeWorld, type Launch } from "../page/bridgeWorld";
import { joinWorlds } from "../page/joinWorlds";
import { pageWorld } from "../page/pageWorld";
import { schemeAccess } from "../page/schemeAccess";
import { openWire } from "../page/wire";

/** Only a window's top frame has a bridge. `__name` is a helper that tsx writes into functions. */
const inTopFrame = (call: string) =>
  `if (window === top) { const __name = (named) => named; ${call}; }`;

/** What runs in each new document before its own scripts, in this order. */
export function startScripts(launch: Launch, bridgeScript: string | undefined) {
  const source = bridgeScript ? readFileSync(bridgeScript, "utf8") : "";
  const sandboxed = `(require, process, exports = {}, module = { exports }) => {\n${source}\n}`;
  const parts = `{ joinWorlds: ${joinWorlds}, openWire: ${openWire} }`;
  const pageParts = `{ joinWorlds: ${joinWorlds}, schemeAccess: ${schemeAccess} }`;
  const schemes = JSON.stringify(handledSchemes());
  return [
    { source: inTopFrame(`(${pageWorld})(${pageParts}, ${launch.headless}, ${schemes})`) },
    {
      worldName: "bridge",
      source: inTopFrame(`(${bridgeWorld})(${parts}, ${JSON.stringify(launch)}, ${sandboxed})`),
    },
  ];
}
