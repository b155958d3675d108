// What those who join are asked.
import { answerOnboarding, setOnboarding } from "../world/constellations/onboarding";

export const ONBOARDING_ACTS = { setOnboarding, answerOnboarding };
