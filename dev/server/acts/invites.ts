export const INVITE_ACTS = {};
