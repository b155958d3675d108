// Trails and signals, for people without a window.
import {
  answerIn,
  changeThread,
  deleteThread,
  followThread,
  startSignal,
  startTrail,
} from "../world/constellations/threads";

export const THREAD_ACTS = {
  startTrail,
  startSignal,
  answerIn,
  changeThread,
  deleteThread,
  followThread,
};
