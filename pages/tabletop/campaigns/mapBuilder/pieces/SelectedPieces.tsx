/** What can be done with the pieces that are selected. Nothing while there are none. */
export const SelectedPieces = () => null;
