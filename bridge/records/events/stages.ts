import type { Stage } from "../constellations/Stage";

/** The stages of constellations. */
export type StageEvent = { constellationId: string; nebulaId: string } & (
  | { type: "stage:moved" }
  /** Null when the stage has ended. */
  | { type: "stage:updated"; stage: Stage | null }
  /** An invitation to speak; `invited` false withdraws it. */
  | { type: "stage:invited"; byName: string; invited: boolean }
);
