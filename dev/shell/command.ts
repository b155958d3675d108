import { fileURLToPath } from "node:url";

/** How Node runs the stand-in, from the project's root: `node ...execArgv entry ...arguments`. */
export const shellCommand = {
  execArgv: ["--import", "tsx"],
  entry: fileURLToPath(new URL("./main.ts", import.meta.url)),
};
