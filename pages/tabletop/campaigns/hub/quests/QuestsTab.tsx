/** What the party has been asked to do. */
export const QuestsTab = () => null;
