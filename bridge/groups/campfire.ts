/** The tabletop. */
export const campfire = {};
