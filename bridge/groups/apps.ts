/** Connected apps. */
export const apps = {};
