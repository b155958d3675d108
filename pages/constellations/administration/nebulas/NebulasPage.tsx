export const NebulasPage = () => null;
