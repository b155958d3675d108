// What newcomers are asked.
import type {
  OnboardingAnswer,
  OnboardingProgress,
} from "../../../bridge/records/constellations/Onboarding";
import type { Detail } from "./details";

export const ONBOARDING_QUESTIONS_MAX = 6;
export const ONBOARDING_ANSWERS_MAX = 10;
export const ONBOARDING_TITLE_MAX = 100;
export const ONBOARDING_LABEL_MAX = 40;
export const ONBOARDING_DESCRIPTION_MAX = 80;
export const ONBOARDING_EMOJI_MAX = 8;

type Asking = Pick<Detail, "onboarding" | "me">;

/** Whether I have still to answer. */
export const needsOnboarding = ({ onboarding, me }: Asking): boolean =>
  !!onboarding?.enabled &&
  onboarding.questions.length > 0 &&
  me.onboarding?.onboardedAt === null &&
  !me.owner;

/** Those of one question that somebody has picked. Others may be gone by now. */
export const pickedOf = (
  { id, answers }: { id: string; answers: readonly OnboardingAnswer[] },
  picks: OnboardingProgress["answers"],
): OnboardingAnswer[] => answers.filter((answer) => picks[id]?.includes(answer.id));
