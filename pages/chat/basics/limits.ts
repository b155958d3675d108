// The limits of a chat. Those of a file's size, which the host applies too, are in bridge/uploads.

/** From when on a message that is still on its way is marked as slow. */
export const SLOW_AFTER_MS = 1500;
export const TYPING_SEND_EVERY_MS = 3000;
export const TYPING_SHOW_FOR_MS = 4500;

export const MESSAGE_MAX = 4000;
export const FILES_PER_MESSAGE = 10;

/** The most people in a group, oneself included. */
export const GROUP_MAX = 25;
export const GROUP_NAME_MAX = 50;

/** How many rows are drawn, and how many more on each step upward. */
export const WINDOW = 150;
export const WINDOW_STEP = 100;
