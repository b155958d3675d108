import { constants, deflateRawSync } from "node:zlib";
import type { Frame } from "../page/wire";

/** In characters. */
const LONG_TEXT = 100_000;

/**
 * Sends a long text as an empty one, followed by its deflated bytes. The page's thread takes a frame
 * in piece by piece, and copies it for whoever drives the browser: Electron's messages cost neither.
 */
export const deflating = (send: (frame: Frame) => void) => (frame: Frame) => {
  if (typeof frame !== "string" || frame.length < LONG_TEXT) return send(frame);
  send("");
  send(deflateRawSync(frame, { level: constants.Z_BEST_SPEED }));
};
