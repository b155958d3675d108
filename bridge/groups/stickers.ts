/** The person's stickers. */
export const stickers = {};
