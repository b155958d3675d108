export const SAFETY_ACTS = {};
