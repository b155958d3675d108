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
import records from "emojibase-data/en/compact.json" with { type: "json" };
import type { Plugin } from "vite";
import { shapesOf } from "./emojiShapes.ts";

const PACKAGE = "@twemoji/svg";
const MODULE = "virtual:emoji-pictures";
const FOLDER = "twemoji";
const PICTURE = /^[0-9a-f-]+\.svg$/;
const ATTRIBUTION = join(import.meta.dirname, "../resources/emoji-attribution.txt");
const SKIN_TONE = /-1f3f[b-f]/g;
const PACK_SIZE = 64;

/** Among the packages of `folder`, or of the nearest folder above it that has it. */
export function findPictures(folder: string): string {
  const pictures = join(folder, "node_modules", PACKAGE);
  if (existsSync(pictures)) return pictures;
  if (dirname(folder) !== folder) return findPictures(dirname(folder));
  throw new Error(`The package ${PACKAGE} is missing. Install the packages first: npm install`);
}

/**
 * So that a screen of the picker needs few packs. Those with a skin tone come last, tone by tone: their
 * packs are read only for someone who chose it.
 */
export function inPickerOrder(files: string[]): string[] {
  const keyOf = (name: string) => name.toLowerCase().replace(/^0+|-fe0f|\.svg$/g, "");
  const all = records.flatMap((record) => [record, ...(record.skins ?? [])]);
  const orders = new Map(all.map(({ hexcode, order }) => [keyOf(hexcode), order]));
  const orderOf = (file: string) => orders.get(keyOf(file)) ?? Number.MAX_SAFE_INTEGER;
  const tonesOf = (file: string) => [...new Set(file.match(SKIN_TONE))].join();
  return files.toSorted((a, b) => tonesOf(a).localeCompare(tonesOf(b)) || orderOf(a) - orderOf(b));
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
  const files = inPickerOrder(readdirSync(source).filter((file) => PICTURE.test(file)));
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
