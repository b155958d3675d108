export const YourBans = () => null;
