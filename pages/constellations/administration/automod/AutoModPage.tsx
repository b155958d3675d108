export const AutoModPage = () => null;
