// `npm run shots`: a picture of every scene in every look, in `shots/`. With words, only those whose
// name has them all: `npm run shots -- sign-in dark`.
import { mkdirSync, readdirSync, rmSync, writeFileSync } from "node:fs";
import { availableParallelism } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { root } from "../../scripts/tools";
import { openStage } from "../app/support/stage";
import { TSX_HELPER } from "../app/support/tsxHelper";
import { LOOKS, type Look, nameOf } from "./looks";
import type { Scenes } from "./scene";
import { drawWindowButtons } from "./windowButtons";

const FOLDER = join(root, "shots");
/**
 * Half the processors, rounded up, as each shot runs a server and an app of its own: 8 give 4 at
 * once, and 1 still gives 1.
 */
const AT_ONCE = Math.ceil(availableParallelism() / 2);

interface Shot {
  name: string;
  play: Scenes[string];
  look: Look;
}

/**
 * Imports whatever lies in the folder, so each file there must export scenes. A scene gives one
 * shot for each look, with names such as "bans-mine.dark.1440.windows".
 */
async function allShots(): Promise<Shot[]> {
  const files = readdirSync(join(import.meta.dirname, "scenes"));
  const subjects: { scenes: Scenes }[] = await Promise.all(
    files.map((file) => import(`./scenes/${file}`)),
  );
  return subjects
    .flatMap(({ scenes }) => Object.entries(scenes))
    .flatMap(([scene, play]) =>
      LOOKS.map((look) => ({ name: `${scene}.${nameOf(look)}`, play, look })),
    );
}

async function settle(page: Page): Promise<void> {
  // Into the corner, so that no hover from the scene's last click stays in the picture.
  await page.mouse.move(0, 0);
  await page.evaluate(async () => {
    await document.fonts.ready;
    for (const animation of document.getAnimations()) {
      // finish() throws on an animation without an end, so endless ones are left running.
      const ends = Number.isFinite(animation.effect?.getComputedTiming().endTime);
      if (ends && animation.playState === "running") animation.finish();
    }
  });
}

/** Playwright's own screenshot counts in the page's pixels, and so cuts off a page that is zoomed. */
async function pictureOf(page: Page): Promise<Buffer> {
  const cdp = await page.context().newCDPSession(page);
  return Buffer.from((await cdp.send("Page.captureScreenshot")).data, "base64");
}

/**
 * Each shot has a stage to itself, so scenes can't see each other's data. A failure is logged and
 * the other shots go on; the exit code tells of it at the end.
 */
async function take({ name, play, look }: Shot): Promise<void> {
  const { server, start, close } = await openStage();
  try {
    const me = server.addPerson({ username: "wren", displayName: "Wren Alder" });
    const app = await start({ ...look, before: (_system, page) => page.addInitScript(TSX_HELPER) });
    const own = await play({ page: app.page, system: app.system, server, me, start });
    await settle(own ?? app.page);
    // A page that the scene gave back is pictured as it is, without window buttons.
    if (!own) await drawWindowButtons(app);
    const picture = own ? own.screenshot({ fullPage: true }) : pictureOf(app.page);
    writeFileSync(join(FOLDER, `${name}.png`), await picture);
    console.log(`shots/${name}.png`);
  } catch (error) {
    console.error(`No picture of ${name}:`, error);
    process.exitCode = 1;
  } finally {
    await close();
  }
}

const words = process.argv.slice(2);
/**
 * Without words, every() is true for each name, and all shots are wanted.
 */
const wanted = (await allShots()).filter(({ name }) => words.every((word) => name.includes(word)));
if (wanted.length === 0) {
  console.error(`No picture has "${words.join('" and "')}" in its name.`);
  process.exit(1);
}
// Just a full run empties the folder; one with words keeps the other pictures.
if (words.length === 0) rmSync(FOLDER, { recursive: true, force: true });
mkdirSync(FOLDER, { recursive: true });

/**
 * One iterator for all the workers: each takes the next shot when it is free, and none is taken
 * twice.
 */
const waiting = wanted.values();
await Promise.all(
  Array.from({ length: AT_ONCE }, async () => {
    for (const shot of waiting) await take(shot);
  }),
);
// A media connection can go on reporting after it was closed.
process.exit();
