/** What the game master has made up for the campaign. It stands in the hub. */
export const HomebrewLibrary = () => null;
