/** Plays on this computer what the game master plays for everybody, for as long as the table is open. */
export function useSoundPlayer(): void {}
