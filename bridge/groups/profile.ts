/** Profiles, one's own and other people's. */
export const profile = {};
