export const RaidBanner = () => null;
