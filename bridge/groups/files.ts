/** Attachments saved to disk. */
export const files = {};
