/** Shows over the map what has just been rolled. */
export const RollCardOverlay = () => null;
