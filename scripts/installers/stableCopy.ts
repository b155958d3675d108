// After a Windows build: gives the installer the fixed name that the web site links to.
import { copyFileSync, existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { root } from "../tools.ts";

const STABLE_NAME = "Nimbro-Setup.exe";

const { version } = JSON.parse(readFileSync(join(root, "package.json"), "utf8"));
const name = `Nimbro-${version}-setup.exe`;
const installer = join(root, "dist", name);

if (!existsSync(installer)) {
  console.error(`Couldn't find ${installer}. Run the Windows build first.`);
  process.exit(1);
}
copyFileSync(installer, join(root, "dist", STABLE_NAME));

console.log(`Ready to upload from dist:
  ${name}
  ${name}.blockmap
  latest.yml
  ${STABLE_NAME}   (for the website's Download button)`);
