// Node's loader hooks for the built host. They run on a thread of their own.
import { readFile } from "node:fs/promises";

let given;

export function initialize(data) {
  given = data;
}

export const resolve = (name, context, next) =>
  next(name === "electron" ? given.standIn : name, context);

/** Tells the host its platform, and nobody else: Node and Playwright have to know the real one. */
export async function load(url, context, next) {
  if (url !== given.host) return next(url, context);
  const built = await readFile(new URL(url), "utf8");
  const source = built.replaceAll("process.platform", JSON.stringify(given.platform));
  return { format: "module", source, shortCircuit: true };
}
