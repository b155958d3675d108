// The emoji pictures ship beside the pages, so that none is ever fetched from the network.
import { copyFileSync, existsSync, mkdirSync, readdirSync } from "node:fs";
import { dirname, join } from "node:path";
import type { Plugin } from "vite";

const PACKAGE = "@twemoji/svg";
const MODULE = "virtual:emoji-pictures";
const FOLDER = "twemoji";
const PICTURE = /^[0-9a-f-]+\.svg$/;
const ATTRIBUTION = join(import.meta.dirname, "../resources/emoji-attribution.txt");

/** Among the packages of `folder`, or of the nearest folder above it that has it. */
export function findPictures(folder: string): string {
  const pictures = join(folder, "node_modules", PACKAGE);
  if (existsSync(pictures)) return pictures;
  if (dirname(folder) !== folder) return findPictures(dirname(folder));
  throw new Error(`The package ${PACKAGE} is missing. Install the packages first: npm install`);
}

/** Tells the pages which pictures there are, and copies them with their licence. */
export function emojiPictures(): Plugin {
  const source = findPictures(process.cwd());
  const files = readdirSync(source).filter((file) => PICTURE.test(file));
  const names = files.map((file) => file.replace(".svg", ""));

  return {
    name: "nimbro:emoji-pictures",
    resolveId: { filter: { id: new RegExp(`^${MODULE}$`) }, handler: () => `\0${MODULE}` },
    load: {
      filter: { id: new RegExp(`${MODULE}$`) },
      handler: () =>
        `export const base = "./${FOLDER}/"; export const names = "${names}".split(",");`,
    },
    // Past the bundler, which would read, hash and list each of the thousands of files.
    writeBundle({ dir = "" }) {
      if (this.environment.name !== "client") return;
      const target = join(dir, FOLDER);
      mkdirSync(target, { recursive: true });
      for (const file of files) copyFileSync(join(source, file), join(target, file));
      copyFileSync(join(source, "license"), join(target, "LICENSE.txt"));
      copyFileSync(ATTRIBUTION, join(target, "ATTRIBUTION.txt"));
    },
  };
}
