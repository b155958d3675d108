// How much script the page really asks for, each file packed by itself.
import { readFileSync } from "node:fs";
import { gzipSync } from "node:zlib";
import type { Page } from "playwright-core";
import { signIn, signInForm } from "../../app/support/steps";
import { codeOf } from "../codeOf";
import type { Measure } from "../measure";

/** Gives a way to ask which files have been loaded since. */
function followScripts(page: Page): () => string[] {
  const files = new Set<string>();
  page.on("request", (request) => {
    if (request.resourceType() === "script") files.add(request.url());
  });
  return () => {
    if (files.size === 0) throw new Error("No script was seen to load");
    return [...files];
  };
}

const kilobytes = (code: string | Buffer) => gzipSync(code).length / 1000;

const weigh = (files: string[]) =>
  files.reduce((sum, url) => sum + kilobytes(readFileSync(new URL(url))), 0);

const IS_BASIC = /\/pages\/(calls|constellations|tabletop)\/basics\//;

export const measure: Measure = async ({ start, me, emptyPage }) => {
  let loaded = (): string[] => [];
  const { page, context, system } = await start({
    async before(_system, blank) {
      loaded = followScripts(blank);
      // What the screen fetches once it is drawn and idle does not count.
      await blank.addInitScript("requestIdleCallback = () => 0");
    },
  });
  await signInForm(page).waitFor();
  const beforeSignIn = loaded();
  await signIn(page, me);
  const withMainScreen = loaded();

  const tab = await context.newPage();
  const loadedEmpty = followScripts(tab);
  await tab.goto(emptyPage);

  const ofCalls = await codeOf(/\/pages\/calls\/|\/livekit-client\//, withMainScreen);
  const ofConstellations = await codeOf(/\/pages\/constellations\//, withMainScreen);
  const ofTabletop = await codeOf(/\/pages\/tabletop\//, withMainScreen);
  const modules = [ofCalls, ofConstellations, ofTabletop].flatMap((code) => code.modules);

  const loadedOverlay = followScripts(page);
  await system.loadPage(`${page.url()}#overlay`);
  await system.reloadPage();
  await page.waitForLoadState("networkidle");

  const both = { unit: "KB" as const, empty: [weigh(loadedEmpty())] };
  return [
    {
      ...both,
      what: "script before sign-in (gzip)",
      samples: [weigh(beforeSignIn)],
      budget: { median: 150 },
    },
    {
      ...both,
      what: "script until the main screen is drawn (gzip)",
      samples: [weigh(withMainScreen)],
      budget: { median: 300 },
    },
    {
      what: "  of that, calls",
      unit: "KB",
      samples: [kilobytes(ofCalls.code)],
      budget: { median: 12 },
    },
    {
      what: "  of that, the tabletop",
      unit: "KB",
      samples: [kilobytes(ofTabletop.code)],
      budget: { median: 4 },
    },
    {
      what: "  files of calls, constellations and tabletop beside their basics",
      unit: "",
      samples: [modules.filter((id) => !IS_BASIC.test(id)).length],
      budget: { worst: 0 },
    },
    {
      ...both,
      what: "script of the overlay (gzip)",
      samples: [weigh(loadedOverlay())],
      budget: { median: 150 },
    },
  ];
};
