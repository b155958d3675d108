// Stands in for the players of the video sites. The page's functions run in the browser: they get there
// as their own source text, so they import nothing but types, and are handed what they need.
import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import { createChimes } from "./chimes";
import { createPicture } from "./picture";
import { playerPage } from "./playerPage";
import { createVideo } from "./video";

const PAGE = new URL("./player.html", import.meta.url);
const FONT = createRequire(import.meta.url).resolve(
  "@fontsource/outfit/files/outfit-latin-300-normal.woff2",
);

export function playerHtml(): string {
  const parts = `{ createVideo: ${createVideo}, createPicture: ${createPicture}, createChimes: ${createChimes} }`;
  // tsx writes this helper into functions.
  const script = `{ const __name = (named) => named; (${playerPage})(${parts}); }`;
  const font = `data:font/woff2;base64,${readFileSync(FONT, "base64")}`;
  return readFileSync(PAGE, "utf8")
    .replace('url("font")', `url("${font}")`)
    .replace("/* player */", () => script);
}
