import { buildEmojiData, type EmojiData } from "./data";

let load: Promise<EmojiData> | undefined;
let loaded: EmojiData | undefined;

/** Loads the data once for all callers. After a failure the next call tries again. */
export function loadEmoji(): Promise<EmojiData> {
  load ??= import("emojibase-data/en/compact.json").then(
    ({ default: records }) => {
      loaded = buildEmojiData(records);
      return loaded;
    },
    (error) => {
      load = undefined;
      throw error;
    },
  );
  return load;
}

/** The data, if it is there already: for drawing it without a frame of waiting. */
export const loadedEmoji = () => loaded;
