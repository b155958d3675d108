/** The layers of the open scene, and which of them is drawn on. */
export const MapLayers = () => <section aria-label="Layers" />;
