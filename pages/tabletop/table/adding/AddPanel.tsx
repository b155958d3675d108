/** Puts new tokens on the map. */
export const AddPanel = () => <h2>Add to the map</h2>;
