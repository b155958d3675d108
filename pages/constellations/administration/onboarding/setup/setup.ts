// The questions as they are being written.

import type {
  OnboardingAnswer,
  OnboardingQuestion,
} from "../../../../../bridge/records/constellations/Onboarding";
import { counted } from "../../../../foundation/text/counted";
import type { Detail } from "../../../basics/details";
import { pickableIn } from "../../../basics/myRoles";
import { forEveryone } from "../../../basics/nebulas/gates";
import { roomsOf } from "../rooms";

/** What I have made optional or ordinary, by the ids of the nebulas. The others stay as they are. */
export type Choices = Partial<Record<string, boolean>>;

const newOnboardingId = () => Math.random().toString(36).slice(2, 12);

export const newAnswer = (): OnboardingAnswer => ({
  id: newOnboardingId(),
  emoji: "",
  label: "",
  description: "",
  roleIds: [],
  nebulaIds: [],
});

export const newQuestion = (): OnboardingQuestion => ({
  id: newOnboardingId(),
  title: "",
  multi: true,
  required: false,
  answers: [newAnswer()],
});

export function onboardingQuestionLine({ multi, required, answers }: OnboardingQuestion): string {
  const count = counted(answers.length, "answer");
  return [multi ? "Pick any" : "Pick one", count, ...(required ? ["required"] : [])].join(" · ");
}

/** The roles that an answer may give: labels, never rights. */
export const givableIn = ({ roles }: Pick<Detail, "roles">) =>
  pickableIn({ roles }).filter(
    ({ kind, permissions }) => kind === "custom" && permissions.length === 0,
  );

/** A role may have got rights since somebody chose it for an answer. */
export function withFitRoles(
  detail: Pick<Detail, "roles">,
  questions: readonly OnboardingQuestion[],
): OnboardingQuestion[] {
  const givable = new Set(givableIn(detail).map(({ id }) => id));
  return questions.map((question) => ({
    ...question,
    answers: question.answers.map((answer) => ({
      ...answer,
      roleIds: answer.roleIds.filter((id) => givable.has(id)),
    })),
  }));
}

/** Why they can't be saved, if they can't. */
export function problemOf(
  enabled: boolean,
  questions: readonly OnboardingQuestion[],
): string | undefined {
  if (questions.some(({ title }) => !title.trim())) return "Every question needs words.";
  const isNamed = ({ label }: OnboardingAnswer) => label.trim() !== "";
  if (!questions.every(({ answers }) => answers.length > 0 && answers.every(isNamed)))
    return "Every answer needs a name.";
  if (enabled && questions.length === 0) return "Add a question before turning onboarding on.";
}

/** As the server takes it, with what is there when it is sent. */
export function toSend(
  newest: Detail,
  enabled: boolean,
  questions: readonly OnboardingQuestion[],
  choices: Choices,
) {
  const rooms = roomsOf(newest);
  // Somebody may have limited one to roles since I chose.
  const open = new Set(forEveryone(rooms, newest.categories));
  const optionalNebulaIds = rooms
    .filter((room) => (open.has(room) ? choices[room.id] : undefined) ?? room.optional)
    .map(({ id }) => id);
  return {
    enabled,
    questions: withFitRoles(newest, questions).map((question) => ({
      ...question,
      answers: question.answers.map((answer) => ({
        ...answer,
        nebulaIds: answer.nebulaIds.filter((id) => optionalNebulaIds.includes(id)),
      })),
    })),
    optionalNebulaIds,
  };
}
