/** Desktop notifications and the unread badge. */
export const notifications = {};
