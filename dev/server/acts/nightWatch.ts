export const NIGHT_WATCH_ACTS = {};
