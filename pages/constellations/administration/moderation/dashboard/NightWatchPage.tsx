export const NightWatchPage = () => null;
