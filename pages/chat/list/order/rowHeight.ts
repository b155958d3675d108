/** Of a chat in the list, with the gap to the next one. */
export const ROW_HEIGHT = 54;
