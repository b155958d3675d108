/** The coins and things that belong to all of the party. */
export const LootTab = () => null;
