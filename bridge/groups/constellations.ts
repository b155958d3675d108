import { ask, shaped } from "../operation";
import { proxy } from "../proxy";
import type { EmojiUploadOptions } from "../records/Constellation";
import { nothing } from "../shape";

/** Constellations. */
export const constellations = {
  /** Any call below "/constellations", "/games" or "/emoji". */
  request: proxy(),
  setIcon: shaped(
    ask<
      [constellationId: string, data: ArrayBuffer, type: string, which?: "icon" | "banner"],
      null
    >(nothing),
    (constellationId, data, type, which = "icon") => [constellationId, data, type, which],
  ),
  addEmoji: ask<
    [constellationId: string, data: ArrayBuffer, type: string, options: EmojiUploadOptions],
    null
  >(nothing),
};
