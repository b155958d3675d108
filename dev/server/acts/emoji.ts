export const EMOJI_ACTS = {};
