export const BAN_ACTS = {};
