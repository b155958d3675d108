export const ModLogPage = () => null;
