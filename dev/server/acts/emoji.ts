// The emoji and stickers of constellations, for people without a window.
import { addPicture, shareSticker } from "../world/constellations/stickers";

export const EMOJI_ACTS = { addPicture, shareSticker };
