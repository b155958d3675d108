// The emoji pictures ship beside the pages, so that none is ever fetched from the network.
import {
  copyFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  writeFileSync,
} from "node:fs";
import { dirname, join } from "node:path";
import type { Plugin } from "vite";
import { shapesOf } from "./emojiShapes.ts";

const PACKAGE = "@twemoji/svg";
const MODULE = "virtual:emoji-pictures";
const FOLDER = "twemoji";
const PICTURE = /^[0-9a-f-]+\.svg$/;
const ATTRIBUTION = join(import.meta.dirname, "../resources/emoji-attribution.txt");
const SKIN_TONE = /-1f3f[b-f]/;
const PACK_SIZE = 64;

/** Among the packages of `folder`, or of the nearest folder above it that has it. */
export function findPictures(folder: string): string {
  const pictures = join(folder, "node_modules", PACKAGE);
  if (existsSync(pictures)) return pictures;
  if (dirname(folder) !== folder) return findPictures(dirname(folder));
  throw new Error(`The package ${PACKAGE} is missing. Install the packages first: npm install`);
}

/** The pictures once more, many to a file and in the order of `files`, for the picker's grid. */
function writePacks(source: string, files: string[], target: string): void {
  const drawings = files.map((file) => shapesOf(readFileSync(join(source, file), "utf8")));
  for (let from = 0; from < drawings.length; from += PACK_SIZE) {
    const pack = drawings.slice(from, from + PACK_SIZE);
    writeFileSync(join(target, `pack-${from / PACK_SIZE}.json`), JSON.stringify(pack));
  }
}

/** Tells the pages which pictures there are, and copies them with their licence. */
export function emojiPictures(): Plugin {
  const source = findPictures(process.cwd());
  // Those with a skin tone last, so that their packs are read only for someone who chose one.
  const files = readdirSync(source)
    .filter((file) => PICTURE.test(file))
    .sort((a, b) => Number(SKIN_TONE.test(a)) - Number(SKIN_TONE.test(b)));
  const names = files.map((file) => file.replace(".svg", ""));

  return {
    name: "nimbro:emoji-pictures",
    resolveId: { filter: { id: new RegExp(`^${MODULE}$`) }, handler: () => `\0${MODULE}` },
    load: {
      filter: { id: new RegExp(`${MODULE}$`) },
      handler: () => `
        export const base = "./${FOLDER}/";
        export const names = "${names}".split(",");
        export const packSize = ${PACK_SIZE};`,
    },
    // Past the bundler, which would read, hash and list each of the thousands of files.
    writeBundle({ dir = "" }) {
      if (this.environment.name !== "client") return;
      const target = join(dir, FOLDER);
      mkdirSync(target, { recursive: true });
      for (const file of files) copyFileSync(join(source, file), join(target, file));
      writePacks(source, files, target);
      copyFileSync(join(source, "license"), join(target, "LICENSE.txt"));
      copyFileSync(ATTRIBUTION, join(target, "ATTRIBUTION.txt"));
    },
  };
}
