/** People, places and things that the party has met. */
export const JournalTab = () => null;
