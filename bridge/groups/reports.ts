/** Reporting a person or a message. */
export const reports = {};
