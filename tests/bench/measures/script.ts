// How much script the page really asks for, each file packed by itself.
import { readFileSync } from "node:fs";
import { gzipSync } from "node:zlib";
import type { Page } from "playwright-core";
import { signIn, signInForm } from "../../app/support/steps";
import type { Measure } from "../measure";

/** Gives a way to ask how many kilobytes have been loaded since. */
function weighScripts(page: Page): () => number {
  const files = new Set<string>();
  page.on("request", (request) => {
    if (request.resourceType() === "script") files.add(request.url());
  });
  return () => {
    if (files.size === 0) throw new Error("No script was seen to load");
    const sizes = [...files].map((url) => gzipSync(readFileSync(new URL(url))).length);
    return sizes.reduce((sum, size) => sum + size) / 1000;
  };
}

export const measure: Measure = async ({ start, me, emptyPage }) => {
  let weigh = () => Number.NaN;
  const { page, context } = await start({
    async before(_system, blank) {
      weigh = weighScripts(blank);
      // What the screen fetches once it is drawn and idle does not count.
      await blank.addInitScript("requestIdleCallback = () => 0");
    },
  });
  await signInForm(page).waitFor();
  const beforeSignIn = weigh();
  await signIn(page, me);
  const withMainScreen = weigh();

  const tab = await context.newPage();
  const weighEmpty = weighScripts(tab);
  await tab.goto(emptyPage);

  const both = { unit: "KB" as const, empty: [weighEmpty()] };
  return [
    {
      ...both,
      what: "script before sign-in (gzip)",
      samples: [beforeSignIn],
      budget: { median: 150 },
    },
    {
      ...both,
      what: "script until the main screen is drawn (gzip)",
      samples: [withMainScreen],
      budget: { median: 300 },
    },
  ];
};
