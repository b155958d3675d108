import { flag, id, listOf, mapOf, or, orNull, shape, text, time } from "../../shape";

export interface OnboardingAnswer {
  id: string;
  emoji: string;
  label: string;
  description: string;
  /** What it gives: roles, and nebulas that are optional. */
  roleIds: string[];
  nebulaIds: string[];
}

export interface OnboardingQuestion {
  id: string;
  title: string;
  /** Takes more than one answer. */
  multi: boolean;
  required: boolean;
  answers: OnboardingAnswer[];
}

/** What a constellation asks those who join. */
export interface OnboardingSettings {
  enabled: boolean;
  questions: OnboardingQuestion[];
}

/** How far a member has come with that. */
export interface OnboardingProgress {
  /** The ids of the answers, by that of their question. */
  answers: Record<string, string[]>;
  onboardedAt: string | null;
}

export const onboardingSettings = shape<OnboardingSettings>({
  enabled: or(flag, false),
  questions: listOf(
    shape<OnboardingQuestion>({
      id,
      title: text,
      multi: or(flag, false),
      required: or(flag, false),
      answers: listOf(
        shape<OnboardingAnswer>({
          id,
          emoji: or(text, ""),
          label: text,
          description: or(text, ""),
          roleIds: listOf(id),
          nebulaIds: listOf(id),
        }),
      ),
    }),
  ),
});

export const onboardingProgress = shape<OnboardingProgress>({
  answers: mapOf(listOf(id)),
  onboardedAt: orNull(time),
});
