/*
 * Maps the three stage events to the shapes that check their payloads, with one pair of ids common
 * to them all.
 */
import { stage } from "../../../../bridge/records/constellations/Stage";
import type { StageEvent } from "../../../../bridge/records/events/stages";
import { flag, id, nullOr, or, shape, textUpTo } from "../../../../bridge/shape";
import type { Checkers } from "./checker";

/**
 * The move event uses this shape as it stands, so a field added here reaches all three events.
 */
const aboutNebula = shape({ constellationId: id, nebulaId: id });

export const stageCheckers: Checkers<StageEvent> = {
  "stage:updated": shape({ ...aboutNebula.fields, stage: nullOr(stage) }),
  "stage:invited": shape({
    ...aboutNebula.fields,
    byName: or(textUpTo(64), ""),
    invited: or(flag, true),
  }),
  "stage:moved": aboutNebula,
};
