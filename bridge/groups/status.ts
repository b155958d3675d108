/** The person's own status. */
export const status = {};
