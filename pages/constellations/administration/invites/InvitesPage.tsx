export const InvitesPage = () => null;
