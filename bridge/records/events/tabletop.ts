/** The tabletop. */
export type TabletopEvent = never;
