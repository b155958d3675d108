// The release as the installers pack it, around a stand-in for Electron's program.
import {
  accessSync,
  constants,
  mkdirSync,
  readdirSync,
  readFileSync,
  writeFileSync,
} from "node:fs";
import { createRequire } from "node:module";
import { dirname, join, parse, sep } from "node:path";
import { extractAll } from "@electron/asar";
import { Platform } from "electron-builder";
import { expect, vi } from "vitest";
import { findPictures } from "../../scripts/emojiPictures";
import { pack } from "../../scripts/installers/pack";
import { root } from "../../scripts/tools";
import { CHECK_TIMEOUT_MS, OFFLINE_SHOWN_MS } from "./support/installed";
import { journey } from "./support/journey";
import { heading, signIn } from "./support/steps";

// A whole build, and then a journey.
vi.setConfig({ testTimeout: 300_000 });

/** Nobody answers there. */
const FEED = "https://localhost:1/nimbro";

const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter((path) => parse(path).ext)
    .map((path) => path.replaceAll(sep, "/"));

/** Packed as for Linux, for which no tool has to be fetched, and unpacked, since Node reads no archive. */
async function packInto(folder: string, server: string) {
  const electronDist = join(folder, "program");
  mkdirSync(join(electronDist, "resources"), { recursive: true });
  writeFileSync(join(electronDist, "electron"), "");
  let resources = "";
  await pack({
    targets: Platform.LINUX.createTarget("dir"),
    env: { ...process.env, NIMBRO_SERVER: server, NIMBRO_UPDATE_FEED: `${FEED}/` },
    changes: {
      electronDist,
      // An empty program has none.
      electronFuses: null,
      directories: { output: join(folder, "dist") },
      afterPack({ packager, appOutDir }) {
        resources = packager.getResourcesDir(appOutDir);
      },
    },
  });
  const app = join(folder, "app");
  extractAll(join(resources, "app.asar"), app);
  return { app, resources };
}

function expectWhole(app: string): void {
  // Without the hash that the build adds to a name.
  const packed = filesIn(app).map((path) =>
    path.replace(/(\/assets\/.+)-[\w-]{8}(\.\w+)$/, "$1$2"),
  );
  const ofKind = (files: string[], ending: string) => files.filter((each) => each.endsWith(ending));
  const sounds = ofKind(filesIn(join(root, "resources", "sounds")), ".ogg");
  const emoji = ofKind(filesIn(findPictures(root)), ".svg");
  const wanted = [
    ...sounds.map((file) => `out/pages/assets/${parse(file).base}`),
    ...[...emoji, "LICENSE.txt", "ATTRIBUTION.txt"].map((file) => `out/pages/twemoji/${file}`),
  ];
  expect(wanted.filter((path) => !packed.includes(path))).toEqual([]);

  const elsewhere = /^(out\/pages\/(assets|update-card|twemoji)|node_modules)\//;
  expect(packed.filter((path) => !elsewhere.test(path)).sort()).toEqual([
    "out/bridge/script.cjs",
    "out/bridge/watchHost.cjs",
    "out/main/screenSound.js",
    "out/main/start.js",
    "out/pages/index.html",
    "out/pages/update-card.html",
    "package.json",
    "resources/icon.png",
    "resources/trayTemplate.png",
    "resources/trayTemplate@2x.png",
  ]);
}

/** The packages are found from the host, each with its program for this system, and with no other. */
function expectPackages(app: string): void {
  const load = createRequire(join(app, "out/main/start.js"));
  const packages = join(app, "node_modules");
  expect(readdirSync(packages).sort()).toEqual([
    "@koromix",
    "audiotee",
    "koffi",
    "node-gyp-build",
    "uiohook-napi",
  ]);
  expect(load("koffi").sizeof("int")).toBe(4);
  // Only found, not loaded: it can't do without a display.
  const hook = dirname(dirname(load.resolve("uiohook-napi")));
  const program = load("node-gyp-build").path(hook);
  const programs = filesIn(hook).filter((path) => path.endsWith(".node"));
  expect(programs.map((path) => join(hook, path))).toEqual([program]);
}

journey("what is packed lacks nothing, holds nothing more, and starts", async (stage) => {
  const packed = await packInto(stage.dataFolder("factory"), stage.server.origin);
  expectWhole(packed.app);
  expectPackages(packed.app);
  // No program starts from within an archive.
  const tapTool = "app.asar.unpacked/node_modules/audiotee/bin/audiotee";
  accessSync(join(packed.resources, tapTool), constants.X_OK);
  expect(readFileSync(join(packed.resources, "app-update.yml"), "utf8")).toContain(
    `url: ${FEED}\n`,
  );

  // Far from the project, where it finds no package that it did not bring.
  const args = [`--app=${packed.app}`, `--installed=${packed.resources}`];
  const app = await stage.start({
    platform: "win32",
    args,
    before: (system) => Promise.all([CHECK_TIMEOUT_MS, OFFLINE_SHOWN_MS].map(system.holdWait)),
  });
  expect(app.page.url()).toContain("/factory/app/out/pages/");
  await heading(app.page, "Couldn’t check for updates").waitFor();
  await expect.poll(() => app.system.skipWait(OFFLINE_SHOWN_MS)).toBe(1);
  await expect
    .poll(() => app.context.pages().map((page) => parse(page.url()).base))
    .toEqual(["index.html"]);
  await signIn(app.page, stage.server.addPerson({ username: "wren" }));
});
