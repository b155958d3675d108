export const AppealsPage = () => null;
