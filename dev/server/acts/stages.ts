// Stages, for people without a window.
import { endStage, startStage } from "../world/constellations/voice";

export const STAGE_ACTS = { startStage, endStage };
