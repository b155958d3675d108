/** Every evening of the campaign. */
export const SessionsTab = () => null;
