// Packages with programs of their own. They lie outside the bundle and are loaded when they are
// first needed, behind a `try`: not every machine can.
import { createRequire } from "node:module";

interface Packages {
  koffi: typeof import("koffi");
  "uiohook-napi": typeof import("uiohook-napi");
}

const load = createRequire(import.meta.url);

export const loadPackage = <Name extends keyof Packages>(name: Name): Packages[Name] => load(name);
