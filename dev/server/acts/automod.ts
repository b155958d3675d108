export const AUTOMOD_ACTS = {};
