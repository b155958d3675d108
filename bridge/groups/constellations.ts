import { ask, rearranged } from "../operation";
import { proxy } from "../proxy";
import type { EmojiUploadOptions } from "../records/constellations/Constellation";

/** Constellations. */
export const constellations = {
  /** Any call below "/constellations", "/games" or "/emoji". */
  request: proxy(),
  setIcon: rearranged(
    ask<
      [constellationId: string, data: ArrayBuffer, type: string, which?: "icon" | "banner"],
      null
    >(),
    (constellationId, data, type, which = "icon") => [constellationId, data, type, which],
  ),
  addEmoji: ask<
    [constellationId: string, data: ArrayBuffer, type: string, options: EmojiUploadOptions],
    null
  >(),
};
