import { join } from "node:path";
import { pathToFileURL } from "node:url";
import react from "@vitejs/plugin-react";
import { build } from "vite";
import { cacheFile } from "../../scripts/tools";

/** Builds a page of React and one heading, the least that any screen costs, and gives its address. */
export async function buildEmptyPage(): Promise<string> {
  const outDir = cacheFile("empty-page");
  await build({
    configFile: false,
    root: join(import.meta.dirname, "empty"),
    base: "./",
    logLevel: "warn",
    plugins: [react()],
    build: { outDir, emptyOutDir: true, modulePreload: { polyfill: false } },
  });
  return pathToFileURL(join(outDir, "index.html")).href;
}
