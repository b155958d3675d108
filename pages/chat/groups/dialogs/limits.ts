/** The most people in a group, oneself included. */
export const GROUP_MAX = 25;
export const GROUP_NAME_MAX = 50;
