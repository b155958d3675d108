/** It brings the media service's client along, which is large. */
export const loadRoom = () => import("./room");

/** What fails here fails again where it is needed. */
export const preloadRoom = () => void loadRoom().catch(() => {});
